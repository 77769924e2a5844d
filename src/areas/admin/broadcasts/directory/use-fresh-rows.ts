import { type RefObject, useEffect, useEffectEvent, useRef } from 'react'
import { broadcastEvents } from '~/data/broadcasts/broadcast-events'
import { useLookingAgain } from '~/kit/layout/use-looking-again'
import type { TableApi } from '~/kit/lists/table/table-options'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { waitBriefly } from '~/platform/promises'

/** In seconds. */
const often = 15

/**
 * Reads the rows of a table again when somebody has changed a broadcast, and now and then while it is needed: broadcasts
 * also begin and end by themselves. Answers how to wait for rows that are on their way.
 */
export function useFreshRows<Row extends TableRecord>(
  table: RefObject<TableApi<Row> | null>,
  isNeeded: (rows: readonly Row[]) => boolean,
  onRead?: () => void,
): () => Promise<unknown> {
  const reading = useRef<Promise<void>>(undefined)
  const readAgain = useEffectEvent(() => {
    reading.current = table.current?.reloadData()
    onRead?.()
  })
  useEffect(() => broadcastEvents.subscribe(() => readAgain()), [])
  useLookingAgain(() => {
    if (isNeeded(table.current?.getItems() ?? [])) void table.current?.reloadData()
  }, often)
  return async () => reading.current && waitBriefly(reading.current)
}
