import { LibraryBig, Plus, UsersRound } from 'lucide-react'
import { userAdminService } from '~/data/users/user-admin-service'
import type { UserGroup } from '~/data/users/user-group'
import { userListHelper } from '~/data/users/user-list-helper'
import { IconButton } from '~/kit/buttons/icon-button'
import { useLoaded } from '~/kit/layout/use-loaded'
import { Tree } from '~/kit/lists/tree/tree'
import { TreeSkeleton } from '~/kit/lists/tree/tree-skeleton'
import { text } from '~/kit/styles/text.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { largestPage } from '~/platform/requests/criteria'
import { serviceUtils } from '~/platform/requests/service-utils'
import { sort } from '~/platform/lists'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { actOnGroup, getUserGroupMenu } from './group-actions'
import { createUserGroup } from './page-actions'
import { everyone, getPeopleEntries, mayAnswerRequests, showPeople } from './people-entries'
import { useUserEvents } from './use-user-events'
import * as styles from './user-group-list.css'

interface Props {
  /** "all", or the location whose groups these are. */
  networkId: string
  shownId: string
  /** The chosen group, which may belong to another location. */
  group: UserGroup | undefined
  onSelect?(): void
}

/** Whom the page can show: everybody, those who aren't quite here, and the groups of the location. */
export function UmUserGroupList({ networkId, shownId, group, onSelect }: Props) {
  const requests = useLoaded(() => countRequests(networkId))
  const groups = useLoaded(() => readUserGroups(networkId))
  useUserEvents(({ type }) => {
    if (type === ConsoleEventEnums.Users.UserGroupUpdate) groups.reload()
    else requests.reload()
  })
  const { result: hasCommonLibrary = false } = useLoaded(findCommonLibrary)

  const select = ({ id }: { id: string }) => {
    onSelect?.()
    if (id !== shownId) showPeople(id)
  }
  const act = async (action: string, chosen: UserGroup) => {
    onSelect?.()
    const isGone = await actOnGroup(action, chosen)
    if (isGone && chosen.id === shownId) showPeople(everyone)
  }
  return (
    <nav aria-label={t('USERS.DIRECTORY.TITLE', 'Users')}>
      <Tree
        aria-label={t('USERS.DIRECTORY.PEOPLE', 'People')}
        nodes={getPeopleEntries()}
        childrenOf={noChildren}
        selectedId={shownId}
        onSelect={select}
        iconOf={({ icon }) => icon}
        hintOf={({ id }) =>
          id === 'requests' && requests.result
            ? t('USERS.LABELS.WAITING', '{{count | one: # person | other: # people}}', { count: requests.result })
            : undefined
        }
        menuOf={({ id }) => (id === everyone && hasCommonLibrary ? getLibraryMenu() : null)}
        onMenuAction={() => {
          onSelect?.()
          void modalService.ask({ component: 'umCommonLibraryModal', resolve: {} })
        }}
      />
      <header className={styles.top}>
        <h2 className={text.heading7}>{t('USERS.DIRECTORY.GROUPS', 'Groups')}</h2>
        <IconButton
          category="iconNeutral"
          size="small"
          icon={Plus}
          iconA11yMessage={t('USERS.ACTIONS.NEW_GROUP', 'New group')}
          onClick={() => {
            onSelect?.()
            void createUserGroup(networkId)
          }}
        />
      </header>
      {groups.result ? (
        <Tree
          aria-label={t('USERS.DIRECTORY.GROUPS', 'Groups')}
          nodes={withChosen(groups.result, group)}
          childrenOf={noChildren}
          selectedId={shownId}
          onSelect={select}
          iconOf={() => UsersRound}
          menuOf={getUserGroupMenu}
          onMenuAction={(one, action) => void act(action, one)}
        />
      ) : groups.hasFailed ? (
        <LoadFailure text={t('USERS.ERRORS.GROUPS', 'Error loading your user library.')} onTryAgain={groups.reload} />
      ) : (
        <TreeSkeleton />
      )}
    </nav>
  )
}

const getLibraryMenu = () => [
  { value: 'commonLib', label: t('USERS.COMMON_LIBRARY.CONFIGURE', 'Configure Common Library'), icon: LibraryBig },
]

const noChildren = () => []

const countRequests = async (networkId: string) =>
  mayAnswerRequests() ? userListHelper.getTotalUserRequestCount(networkId) : 0

/** Only those who may settle who uses it see the built-in groups. */
const findCommonLibrary = (): PromiseLike<boolean> =>
  userAdminService
    .getUserGroups({ maxResults: 1, filters: [{ key: 'groupType', value: 'system' }] })
    .map(({ items }) => items.length > 0)

/** The organisation's own groups at a location, or at all of them, by their names. */
const readUserGroups = (networkId: string): PromiseLike<UserGroup[]> =>
  serviceUtils
    .getAllItemsPaged(userAdminService.getUserGroups, {
      sortBy: 'name',
      limit: largestPage,
      filters: [
        { key: 'groupType', value: 'custom' },
        ...(networkId === 'all'
          ? [
              { key: 'networkids', value: sessionService.getUserSession().currentNetworkId },
              { key: 'includeSubnetworksUserGroups', value: true },
            ]
          : [{ key: 'networkids', value: networkId }]),
      ],
    })
    .map(({ items }) => items)

function withChosen(groups: readonly UserGroup[], chosen: UserGroup | undefined): UserGroup[] {
  const isListed = !chosen || groups.some(({ id }) => id === chosen.id)
  const all = isListed ? [...groups] : [...groups, chosen]
  sort(all, 'name')
  return all
}
