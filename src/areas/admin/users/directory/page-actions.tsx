import { Download, Settings, UserPlus, UsersRound } from 'lucide-react'
import { userDialogs } from '~/data/users/user-dialogs'
import type { UserPlace } from '~/data/users/user-list-helper'
import { IconButton } from '~/kit/buttons/icon-button'
import { PageAction } from '~/kit/layout/admin-page'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import type { ListQuery } from '~/kit/lists/store/list-record'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { mediaQueries } from '~/kit/styles/tokens'
import { PageMenu } from '~/parts/editing/page-menu'
import { findNetwork } from '~/parts/locations/reachable-networks'
import { validateRoutePermission } from '~/platform/router/permissions'
import { router, routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { exportUsers } from './export-users'

interface Props {
  place: UserPlace
  /** What the list shows now. */
  query: ListQuery
}

/** Brings in people. Beside it is what happens less often; the settings have a button where there is room. */
export function UserPageActions({ place, query }: Props) {
  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)
  const settings = {
    label: t('USERS.ACTIONS.SETTINGS', 'How people join and sign in'),
    icon: Settings,
    href: findSettings(),
  }
  const entries: MenuEntry[] = [
    { value: 'createug', label: t('USERS.ACTIONS.NEW_GROUP', 'New group'), icon: UsersRound },
    ...(place.groupId === 'requests'
      ? []
      : [{ value: 'export', label: t('USERS.ACTIONS.EXPORT', 'Export this list'), icon: Download }]),
    ...(settings.href && !hasRoom ? [{ ...settings, href: settings.href, value: 'settings' }] : []),
  ]
  const act = (action: string) => {
    if (action === 'createug') void createUserGroup(place.networkId)
    if (action === 'export') void exportUsers(query, place)
  }
  return (
    <>
      {settings.href && hasRoom && (
        <IconButton
          category="iconNeutral"
          size="small"
          icon={Settings}
          href={settings.href}
          iconA11yMessage={settings.label}
        />
      )}
      <PageMenu title={t('USERS.DIRECTORY.TITLE', 'Users')} items={entries} onAction={act} />
      <PageAction icon={UserPlus} onClick={() => void inviteUsers(place.networkId)}>
        {t('USERS.ACTIONS.INVITE', 'Invite people')}
      </PageAction>
    </>
  )
}

/** They are at home in the location that people are looking at. */
export async function inviteUsers(networkId: string): Promise<void> {
  await userDialogs.openInviteUsersModal(await findShownPlace(networkId)).catch(() => {})
}

/** It belongs to the location that people are looking at. */
export async function createUserGroup(networkId: string): Promise<void> {
  await userDialogs.openEditUserGroupModal(await findShownPlace(networkId)).catch(() => {})
}

async function findShownPlace(networkId: string) {
  const network = networkId === 'all' ? undefined : await findNetwork(networkId).catch(() => undefined)
  return network && { networkId: network.id, networkName: network.name }
}

const findSettings = () => {
  const state = router.stateRegistry.get('users.settings')
  return state && validateRoutePermission(state) ? routerService.getHref('users.settings') : null
}
