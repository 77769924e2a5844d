import { useState } from 'react'
import { type RowsOptions, useLayout } from './laid-rows'
import { createRowsInSight } from './rows-in-sight'

/** The rows in sight of a list that is long from the beginning. */
export function useVisibleRows(options: RowsOptions) {
  const [rows] = useState(() => createRowsInSight())
  return useLayout(rows, options)
}
