import { useCurrentStateAndParams } from '@uirouter/react'
import { UsersRound } from 'lucide-react'
import { useState } from 'react'
import { userService } from '~/data/users/user-service'
import { AdminPage } from '~/kit/layout/admin-page'
import { PageColumns } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import { mediaQueries } from '~/kit/styles/tokens'
import { countNetworks } from '~/parts/locations/reachable-networks'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { isGuid } from '~/platform/guids'
import { isRefusal } from '~/platform/requests/request-service'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { everyone, getPeopleEntries, peopleNarrowing } from './people-entries'
import { useLoadedFor } from './use-loaded-for'
import { UserPageActions } from './page-actions'
import { useUserEvents } from './use-user-events'
import { useUserQuery } from './use-user-query'
import { UmUserGroupList } from './user-group-list'
import { UmUserList } from './user-list'

/** All people whom somebody looks after, by their groups and locations. */
export default function UmUserLibrary() {
  const { id, name, group } = useShownPeople()
  // A group belongs to its location; who is invited can be looked for at each.
  const { networkId, locationFilter } = useLocationFilter({
    clears: group ? ['ugid', ...peopleNarrowing] : peopleNarrowing,
    hasAll: true,
  })
  const place = { groupId: id, networkId }
  const { bar, list } = useUserQuery(id)
  // The filter has its room from the start, and goes where there is nothing to choose.
  const { result: locationCount = 2 } = useLoaded(countNetworks)
  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)
  const [count, setCount] = useState<number>()
  const drawGroups = (close?: () => void) => (
    <UmUserGroupList key={networkId} networkId={networkId} shownId={id} group={group} onSelect={close} />
  )
  return (
    <AdminPage
      title={t('USERS.DIRECTORY.TITLE', 'Users')}
      count={count === undefined ? undefined : writeCount(count)}
      action={<UserPageActions place={place} query={list.query} />}
    >
      <PageColumns sideAt="start" side={hasRoom && drawGroups()}>
        <UmUserList
          place={place}
          bar={bar}
          list={list}
          locationFilter={locationCount > 1 ? locationFilter : undefined}
          onCount={setCount}
        >
          {!hasRoom && (
            <PanelFilter
              icon={UsersRound}
              name={name}
              isOn={id !== everyone}
              title={t('USERS.DIRECTORY.WHOM', 'Whom do you look for?')}
              picker={drawGroups}
            />
          )}
        </UmUserList>
      </PageColumns>
    </AdminPage>
  )
}

const findUserGroup = async (id: string) => (isGuid(id) ? userService.getUserGroup(id) : null)

/** Whom the address names. A group that isn't there, or an entry that isn't for this person, stands for everybody. */
function useShownPeople() {
  const { ugid } = useCurrentStateAndParams().params
  const wanted = ugid ? String(ugid) : everyone
  const { result: group, failure, reload } = useLoadedFor(wanted, () => findUserGroup(wanted))
  useUserEvents(({ type, item }) => {
    // Of a group that is gone only the id is left.
    if (type === ConsoleEventEnums.Users.UserGroupUpdate && 'name' in item) reload()
  })

  if (isGuid(wanted) && group !== null && !isRefusal(failure)) return { id: wanted, name: group?.name ?? '…', group }
  const [all, ...others] = getPeopleEntries()
  const entry = others.find(({ id }) => id === wanted) ?? all
  return { id: entry?.id ?? everyone, name: entry?.name ?? '', group: undefined }
}
