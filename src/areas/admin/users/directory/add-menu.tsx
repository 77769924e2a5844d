import { Plus, UserPlus, UsersRound } from 'lucide-react'
import { userDialogs } from '~/data/users/user-dialogs'
import { PageAction } from '~/kit/layout/admin-page'
import { Menu } from '~/kit/overlays/menu'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { findNetwork } from '~/parts/locations/reachable-networks'
import { isDialogRegistered } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'

type Way = 'invite' | 'createug'

/** The ways to more people and groups. */
export function AddPeopleMenu({ networkId }: { networkId: string }) {
  const items = getWays().filter(({ value }) => canAddPeople(value))
  if (items.length === 0) return null
  const title = t('COMMON.ACTIONS.ADD', 'Add')
  return (
    <Menu title={title} items={items} onAction={(way) => addPeople(way as Way, networkId)} align="end">
      <PageAction icon={Plus}>{title}</PageAction>
    </Menu>
  )
}

const getWays = (): (MenuEntry & { value: Way })[] => [
  { value: 'invite', label: t('USERS.ACTIONS.INVITE', 'Invite people'), icon: UserPlus },
  { value: 'createug', label: t('USERS.ACTIONS.NEW_GROUP', 'New group'), icon: UsersRound },
]

const dialogs = { invite: 'umInviteUsers', createug: 'umEditUserGroup' } as const
export const canAddPeople = (way: Way): boolean => isDialogRegistered(dialogs[way])

/** A new group belongs to the location that people are looking at. */
export async function addPeople(way: Way, networkId = 'all'): Promise<void> {
  if (way === 'invite') return userDialogs.openInviteUsersModal().catch(() => {})
  const network = networkId === 'all' ? undefined : await findNetwork(networkId).catch(() => undefined)
  const place = network && { networkId: network.id, networkName: network.name }
  await userDialogs.openEditUserGroupModal(place).catch(() => {})
}
