import { useCurrentStateAndParams } from '@uirouter/react'
import { useEffect } from 'react'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { router, routerService } from '~/platform/router/router'

const listState = 'samplelayouts.people'
const usualOrder = 'name'
const filterNames = ['homeLocationIds', 'departments'] as const

/** The parameters of the list when somebody last saw it. */
let lastSeen: Record<string, unknown> = {}

/** The address of the list: as people left it, or with other filters. */
export const peopleHref = (parameters: Record<string, unknown> = lastSeen): string =>
  routerService.getHref(listState, parameters) ?? ''

/** What the list shows stands in its address, so that a reload, a sent link and the way back find the same rows. */
export function usePeopleQuery(): [ListQuery, (query: ListQuery) => void] {
  const { params } = useCurrentStateAndParams()
  useEffect(() => {
    lastSeen = params
  }, [params])

  const query: ListQuery = {
    keywords: params.search ?? '',
    sortBy: params.sort ?? usualOrder,
    filters: filterNames.flatMap((key) => (params[key] ? [{ key, value: params[key] }] : [])),
  }
  return [query, showList]
}

function showList({ keywords, sortBy, filters = [] }: ListQuery): void {
  const chosen = filterNames.map((name) => [name, filters.find(({ key }) => key === name)?.value ?? null])
  const parameters = {
    search: keywords || null,
    sort: sortBy === usualOrder ? null : sortBy,
    ...Object.fromEntries(chosen),
  }
  // The way back leads to where people came from, not through everything that they typed.
  void router.stateService.go(listState, parameters, { location: 'replace' })
}
