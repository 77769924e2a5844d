import type { ListChoice } from '~/kit/lists/bar/list-bar'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { t } from '~/platform/texts/texts'

export const orderKey = 'um.userlist.sort'

/** The orders of a list of people. Whoever hasn't come yet has never signed in, and requests may lack a name. */
export function getUserOrders(groupId: string): ListChoice[] {
  const { latest, earliest, byName, byNameReversed, byEmail, byEmailReversed, active, inactive } = describeOrders()
  if (groupId === 'pending') return [latest, earliest, byName, byNameReversed]
  if (groupId === 'requests') return [latest, earliest, byEmail, byEmailReversed]
  return [active, inactive, byName, byNameReversed]
}

export const getUsualOrder = (groupId: string): string =>
  groupId === 'pending' || groupId === 'requests' ? '-createdAt' : '-lastLogin'

/** The one that people chose last, where there is such an order. */
export function readUserOrder(groupId: string): string {
  const stored = userPreferencesService.getPreference(orderKey)
  const order = getUserOrders(groupId).find(({ value }) => value === stored)
  return order?.value ?? getUsualOrder(groupId)
}

const describeOrders = () => ({
  latest: { value: '-createdAt', label: t('USERS.ORDERS.LATEST', 'Latest first') },
  earliest: { value: 'createdAt', label: t('USERS.ORDERS.EARLIEST', 'Earliest first') },
  byName: { value: 'name', label: t('USERS.ORDERS.NAME', 'Name, A to Z') },
  byNameReversed: { value: '-name', label: t('USERS.ORDERS.NAME_REVERSED', 'Name, Z to A') },
  byEmail: { value: 'email', label: t('USERS.ORDERS.EMAIL', 'Email address, A to Z') },
  byEmailReversed: { value: '-email', label: t('USERS.ORDERS.EMAIL_REVERSED', 'Email address, Z to A') },
  active: { value: '-lastLogin', label: t('USERS.ORDERS.ACTIVE', 'Here most recently') },
  inactive: { value: 'lastLogin', label: t('USERS.ORDERS.INACTIVE', 'Longest away') },
})
