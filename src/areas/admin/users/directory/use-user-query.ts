import type { ListQuery } from '~/kit/lists/store/list-record'
import { useListQuery } from '~/parts/records/use-list-query'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { getUserFilters, withoutIdleFilters } from './user-filters'
import { getUserOrders, orderKey, readUserOrder } from './user-orders'

export type UserQuery = ReturnType<typeof useUserQuery>

/** Search, filters and order of the people of a group or of an entry in the side menu. */
export function useUserQuery(groupId: string) {
  const filters = getUserFilters(groupId)
  const { bar, list } = useListQuery('users.userlibrary', filters, getUserOrders(groupId), readUserOrder(groupId))
  const onChange = (query: ListQuery) => {
    if (query.sortBy) userPreferencesService.setPreference(orderKey, query.sortBy)
    bar.onChange(withoutIdleFilters(query))
  }
  return {
    bar: { ...bar, onChange },
    list: { ...list, onSortChange: (sortBy: string) => onChange({ ...list.query, sortBy }) },
  }
}
