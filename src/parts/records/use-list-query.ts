import { useCurrentStateAndParams } from '@uirouter/react'
import { useEffect, useState } from 'react'
import type { ListChoice, ListFilter } from '~/kit/lists/bar/list-bar'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { backHistory, router, routerService } from '~/platform/router/router'
import type { ParametersOf, StateName } from '~/platform/router/states'

/**
 * Keeps what a list shows in the address of its page, so that a reload, a sent link and the way back find the same rows.
 * The first order is the usual one. Each filter goes to the server, and into the address, under its `name`: the page's
 * state declares it, beside `search` and `sort`, and has a `hasQuietQuery`.
 *
 *     const { bar, list } = useListQuery('maps.list', [{ name: 'building', items }], orders)
 *     <ListBar {...bar} searchPlaceholder={t(…)} />
 *     <ItemTable {...list} columns={columns} retrieveItemsAsync={mapService.getMaps} />
 */
export function useListQuery<State extends StateName>(
  state: State & HasSearchAndSort<State>,
  filters: readonly ListFilter<FilterName<State>>[],
  orders: readonly ListChoice[],
  /** The order until somebody chooses one for this visit, where people keep their own. */
  usualOrder = orders[0]?.value,
) {
  const params = useWayBackHere(state)

  const query: ListQuery = {
    keywords: params.search ?? '',
    sortBy: params.sort ?? usualOrder,
    filters: filters.flatMap(({ name }) => (params[name] ? [{ key: name, value: params[name] }] : [])),
  }

  const show = ({ keywords, sortBy, filters: chosen = [] }: ListQuery) => {
    const valueOf = (name: string) => chosen.find(({ key }) => key === name)?.value ?? null
    const parameters = {
      search: keywords || null,
      sort: sortBy === usualOrder ? null : sortBy,
      ...Object.fromEntries(filters.map(({ name }) => [name, valueOf(name)])),
    }
    // The way back leads to where people came from, not through everything that they typed.
    void routerService.changeParameters(parameters, 'replace')
  }

  return {
    bar: { value: query, onChange: show, filters, sortItems: orders },
    list: {
      query,
      onSortChange: (sortBy: string) => show({ ...query, sortBy }),
      onClearSearch: () => show({ sortBy: query.sortBy }),
    },
  }
}

/** The same for a list that is mounted into a page whose address knows nothing of it. */
export function useOwnListQuery(usualOrder?: string) {
  const [query, show] = useState<ListQuery>({ sortBy: usualOrder })
  return {
    bar: { value: query, onChange: show },
    list: {
      query,
      onSortChange: (sortBy: string) => show({ ...query, sortBy }),
      onClearSearch: () => show({ sortBy: query.sortBy }),
    },
  }
}

/** Lets records lead back to this list as people leave it. For lists that keep their search in another way. */
export function useWayBackHere(state: StateName) {
  const { params } = useCurrentStateAndParams()
  useEffect(() => {
    // The router may change its own record at the next step.
    lastSeen.set(state, { ...params })
  }, [state, params])
  return params
}

/** The parameters of each list when somebody last saw it. */
const lastSeen = new Map<StateName, Record<string, unknown>>()

/** The address of a list as people left it, for the way back from one of its records. */
export const getListHref = (state: StateName): string =>
  router.stateService.href(state, lastSeen.get(state), { inherit: false }) ?? ''

/** The same of the list that they have just come from, whichever it is; of the usual one if they come from elsewhere. */
export function getHrefOfListBefore(usual: StateName): string {
  const before = backHistory.getPrevious()?.state
  return getListHref([...lastSeen.keys()].find((state) => state === before) ?? usual)
}

type FilterName<State extends StateName> = Exclude<keyof ParametersOf<State> & string, ListParameter>
type ListParameter = 'search' | 'sort'

/** A state that lacks one doesn't fit, and the compiler names it. */
type HasSearchAndSort<State extends StateName> = [ListParameter] extends [keyof ParametersOf<State>]
  ? unknown
  : { lacks: Exclude<ListParameter, keyof ParametersOf<State>> }
