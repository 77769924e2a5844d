import { useEffect, useRef, useState } from 'react'
import { createSelection, type ListSelection } from '~/kit/lists/selection/list-selection'
import type { ListQuery, ListRecord } from '~/kit/lists/store/list-record'

/**
 * The ticks of a list that can be narrowed. They go when it shows other records: nobody deletes what they no longer see.
 * `place` is what else decides about its records, such as a location.
 */
export function useListSelection<Item extends ListRecord>(
  { keywords, filters }: ListQuery,
  place?: string,
): ListSelection<Item> {
  const [selection] = useState(createSelection<Item>)
  const shown = JSON.stringify([keywords, filters, place])
  const lastShown = useRef(shown)
  useEffect(() => {
    if (lastShown.current !== shown) selection.clear()
    lastShown.current = shown
  }, [selection, shown])
  return selection
}
