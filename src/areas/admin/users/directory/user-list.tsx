import { useEffect, useEffectEvent, useState } from 'react'
import { userListHelper, type UserPlace } from '~/data/users/user-list-helper'
import { ListBar, type ListBarProps } from '~/kit/lists/bar/list-bar'
import { ViewSwitch } from '~/parts/records/view-switch'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { t } from '~/platform/texts/texts'
import { useLoadedFor } from './use-loaded-for'
import { useUserEvents } from './use-user-events'
import type { UserQuery } from './use-user-query'
import { EnrollmentFilter } from './user-filters'
import { UserRows } from './user-rows'

interface Props extends UserQuery {
  place: UserPlace
  /** Further buttons of the bar. */
  children: ListBarProps['children']
  locationFilter: ListBarProps['locationFilter']
  onCount(count: number | undefined): void
}

/** The people of a group or of an entry in the side menu, as cards or as rows. */
export function UmUserList({ place, bar, list, children, locationFilter, onCount }: Props) {
  const placeKey = `${place.groupId} ${place.networkId}`
  const [isGrid, setIsGrid] = useState(userPreferencesService.getPreference(gridKey) !== false)
  const [found, setFound] = useState<number>()

  const { result: total, reload: countAgain } = useLoadedFor(placeKey, () => countUsers(place))
  useUserEvents(countAgain)
  const reportCount = useEffectEvent(onCount)
  useEffect(() => reportCount(total), [total])

  const switchView = (isNowGrid: boolean) => {
    userPreferencesService.setPreference(gridKey, isNowGrid)
    setIsGrid(isNowGrid)
  }
  return (
    <>
      <ListBar
        {...bar}
        aria-label={t('USERS.DIRECTORY.TITLE', 'Users')}
        searchPlaceholder={t('USERS.DIRECTORY.SEARCH', 'Name or email address')}
        locationFilter={locationFilter}
        totalItems={total}
        totalFilteredItems={found}
      >
        {children}
        <EnrollmentFilter {...bar} />
        <ViewSwitch isGrid={isGrid} onChange={switchView} />
      </ListBar>
      <UserRows key={placeKey} {...list} place={place} isGrid={isGrid} onFound={setFound} onFailure={countAgain} />
    </>
  )
}

const gridKey = 'um.userlist.gridView'

const countUsers = (place: UserPlace) =>
  place.groupId === 'requests'
    ? userListHelper.getTotalUserRequestCount(place.networkId)
    : userListHelper.getTotalUserCount(place)
