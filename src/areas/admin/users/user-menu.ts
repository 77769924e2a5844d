import { Check, Eye, MailPlus, MailX, MapPin, RotateCcw, UserRoundX, UsersRound, X } from 'lucide-react'
import type { ListedPerson } from '~/data/users/user-list-helper'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'

export type UserAction =
  | 'edit'
  | 'homeLocation'
  | 'membership'
  | 'suspend'
  | 'activate'
  | 'delete'
  | 'resendInvite'
  | 'withdrawInvite'
  | 'acceptRequest'
  | 'declineRequest'

type UserMenuEntry = MenuEntry & { value: UserAction }

/**
 * What can be done with people: with several only what fits all of them, and nobody suspends or deletes themselves. Somebody
 * suspended among them doesn't keep the others from moving, and is left out then.
 */
export function getUserMenu(users: readonly ListedPerson[]): UserMenuEntry[] {
  const present = users.filter(({ status }) => status !== 'suspended')
  const [first, ...others] = (present.length > 0 ? present : users).map(listActions)
  if (!first) return []
  const shared = first.filter((action) => others.every((actions) => actions.includes(action)))
  const isOnlySeen = users.some(({ status, readOnly }) => readOnly || status === 'suspended')
  return describeActions(isOnlySeen)
    .filter(({ value }) => shared.includes(value))
    .filter(({ value }) => value !== 'edit' || users.length === 1)
}

export const canBeDone = (action: UserAction, person: ListedPerson): boolean => listActions(person).includes(action)

/** Those whom people may only look at can still be opened. */
function listActions({ id, status = 'active', readOnly }: ListedPerson): readonly UserAction[] {
  const actions = actionsByStatus[status]
  if (readOnly) return actions.filter((action) => action === 'edit')
  const isMyself = id === permissionHelper.getCurrentUserId()
  return isMyself ? actions.filter((action) => action !== 'suspend' && action !== 'delete') : actions
}

const actionsByStatus: Readonly<Record<NonNullable<ListedPerson['status']>, readonly UserAction[]>> = {
  active: ['edit', 'homeLocation', 'membership', 'suspend', 'delete'],
  suspended: ['edit', 'activate', 'delete'],
  pending: ['edit', 'homeLocation', 'membership', 'resendInvite', 'withdrawInvite'],
  requested: ['acceptRequest', 'declineRequest'],
}

const describeActions = (isOnlySeen: boolean): UserMenuEntry[] => [
  isOnlySeen ? { value: 'edit', label: t('COMMON.ACTIONS.VIEW', 'View'), icon: Eye } : editAction(),
  { value: 'homeLocation', label: t('USERS.ACTIONS.MOVE', 'Home location'), icon: MapPin },
  { value: 'membership', label: t('USERS.ACTIONS.GROUPS', 'Groups'), icon: UsersRound },
  { value: 'activate', label: t('USERS.ACTIONS.REACTIVATE', 'Reactivate'), icon: RotateCcw },
  { value: 'suspend', label: t('USERS.ACTIONS.SUSPEND', 'Suspend'), icon: UserRoundX },
  { value: 'resendInvite', label: t('USERS.ACTIONS.INVITE_AGAIN', 'Invite again'), icon: MailPlus },
  { value: 'withdrawInvite', label: t('USERS.ACTIONS.WITHDRAW', 'Withdraw invitation'), icon: MailX, isNegative: true },
  deleteAction(),
  { value: 'acceptRequest', label: t('USERS.ACTIONS.ACCEPT', 'Accept'), icon: Check },
  { value: 'declineRequest', label: t('USERS.ACTIONS.DECLINE', 'Decline'), icon: X, isNegative: true },
]
