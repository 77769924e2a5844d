import { useEffect, useLayoutEffect, useState } from 'react'
import type { ListRecord, Paging } from './list-record'
import { type ListOptions, createListStore } from './list-store'

/** The store of one grid or table. Each drawing may bring other options; only other questions to the server count. */
export function useListStore<Item extends ListRecord>(given: ListOptions<Item>, usualPaging: Paging) {
  const options = { ...given, paging: { ...usualPaging, ...given.paging } }
  const [store] = useState(() => createListStore(options))
  useLayoutEffect(() => store.follow(options))
  useEffect(() => store.open(), [store])
  useEffect(() => store.report(), [store])
  return store
}
