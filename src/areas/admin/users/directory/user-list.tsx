import { useEffect, useEffectEvent, useState } from 'react'
import { userListHelper, type UserPlace } from '~/data/users/user-list-helper'
import { ListBar, type ListBarProps } from '~/kit/lists/bar/list-bar'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { useListQuery } from '~/parts/records/use-list-query'
import { ViewSwitch } from '~/parts/records/view-switch'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { t } from '~/platform/texts/texts'
import { useLoadedFor } from './use-loaded-for'
import { useUserEvents } from './use-user-events'
import { EnrollmentFilter, getUserFilters, withoutIdleFilters } from './user-filters'
import { getUserOrders, orderKey, readUserOrder } from './user-orders'
import { UserRows } from './user-rows'

interface Props {
  place: UserPlace
  /** Further buttons of the bar. */
  children: ListBarProps['children']
  locationFilter: ListBarProps['locationFilter']
  onCount(count: number | undefined): void
}

/** The people of a group or of an entry in the side menu, as cards or as rows. */
export function UmUserList({ place, children, locationFilter, onCount }: Props) {
  const { groupId } = place
  const placeKey = `${groupId} ${place.networkId}`
  const [isGrid, setIsGrid] = useState(userPreferencesService.getPreference(gridKey) !== false)
  const [found, setFound] = useState<number>()

  const { result: total, reload: countAgain } = useLoadedFor(placeKey, () => countUsers(place))
  useUserEvents(countAgain)
  const reportCount = useEffectEvent(onCount)
  useEffect(() => reportCount(total), [total])

  const filters = getUserFilters(groupId)
  const { bar, list } = useListQuery('users.userlibrary', filters, getUserOrders(groupId), readUserOrder(groupId))
  const show = (query: ListQuery) => {
    if (query.sortBy) userPreferencesService.setPreference(orderKey, query.sortBy)
    bar.onChange(withoutIdleFilters(query))
  }
  return (
    <>
      <ListBar
        {...bar}
        aria-label={t('USERS.DIRECTORY.TITLE', 'Users')}
        onChange={show}
        searchPlaceholder={t('USERS.DIRECTORY.SEARCH', 'Name or email address')}
        locationFilter={locationFilter}
        totalItems={total}
        totalFilteredItems={found}
      >
        {children}
        <EnrollmentFilter query={bar.value} filters={filters} onChange={show} />
        <ViewSwitch
          isGrid={isGrid}
          onChange={(isNowGrid) => {
            userPreferencesService.setPreference(gridKey, isNowGrid)
            setIsGrid(isNowGrid)
          }}
        />
      </ListBar>
      <UserRows
        key={placeKey}
        {...list}
        onSortChange={(sortBy) => show({ ...list.query, sortBy })}
        place={place}
        isGrid={isGrid}
        onFound={setFound}
        onFailure={countAgain}
      />
    </>
  )
}

const gridKey = 'um.userlist.gridView'

const countUsers = (place: UserPlace) =>
  place.groupId === 'requests'
    ? userListHelper.getTotalUserRequestCount(place.networkId)
    : userListHelper.getTotalUserCount(place)
