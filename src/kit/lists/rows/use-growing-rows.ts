import { useEffect, useState } from 'react'
import { loadOnce } from '~/platform/load-once'
import { type Layout, type RowsOptions, useLayout } from './laid-rows'
import { createPlainRows } from './plain-rows'

const rowsInSight = loadOnce(() => import('./rows-in-sight'))

/** Milliseconds. By then people see the first rows. */
const pause = 1000

/**
 * The beginning of a list is drawn as it is. What knows which rows are in sight comes a moment later, or at once when
 * somebody scrolls or the window has room for more than has been read.
 */
export function useGrowingRows(options: RowsOptions, hasMore: boolean): { rows: Layout; margin: number } {
  const [plain] = useState(createPlainRows)
  const [inSight, setInSight] = useState(() => rowsInSight.result?.createRowsInSight())
  const laid = useLayout(inSight ?? plain, options)

  const hasRoom = hasMore && laid.rows.getVirtualItems().length === options.count
  useEffect(() => {
    if (inSight) return undefined
    const load = () =>
      rowsInSight.load().then(
        ({ createRowsInSight }) => setInSight(createRowsInSight(plain.layout.measurementsCache)),
        () => (timer = setTimeout(load, 5000)),
      )
    let timer = setTimeout(load, hasRoom ? 0 : pause)
    window.addEventListener('scroll', load, { capture: true, once: true })
    return () => {
      clearTimeout(timer)
      window.removeEventListener('scroll', load, { capture: true })
    }
  }, [plain, inSight, hasRoom])
  return laid
}
