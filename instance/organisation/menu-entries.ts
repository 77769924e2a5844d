/*
 * Picks somebody's extra menu entries by their account and rights: none, the everyday ones, or
 * these and the administrators'.
 */
import type { Person } from './person'

const everyday = [
  {
    Id: 'shift-plans',
    Name: 'Shift plans & swaps',
    Type: 'ext-legacy',
    ExtensionURL: '/app/shift-plans.aspx',
    Category: 'Workplace',
  },
  {
    Id: 'porto',
    Name: 'Pellandry Porto',
    Type: 'instance',
    ExtensionURL: '/app/login.aspx?ReturnUrl=%2Fconsole%2F',
    Target: '_blank',
    Category: 'Workplace',
  },
]

const forAdministrators = [
  {
    Id: 'name-badge',
    Name: 'Name badge',
    Type: 'ext-legacy',
    ExtensionURL: '/app/name-badge.aspx',
    Category: 'Workplace',
  },
  {
    Id: 'phone',
    Name: 'Pretend phone',
    Type: 'instance',
    ExtensionURL: '/demo/phone',
    Target: '_blank',
    Path: 'Admin',
  },
  {
    Id: 'chat',
    Name: 'Pretend chat',
    Type: 'instance',
    ExtensionURL: '/demo/integration',
    Target: '_blank',
    Path: 'Admin',
  },
]

/** What the organisation has added to the console's menu for somebody, as their access token carries it. */
export function menuEntriesFor({ rights, accountId }: Person): object[] {
  // Jonas, whose `rights` are empty, gets nothing, and neither does anybody whose record names an
  // account.
  if (accountId || rights.length === 0) return []
  // Hannah's right begins with `networks.`, so she gets all five entries; Aylin's begins with
  // `libraries.` and leaves her the two everyday ones.
  const isAdministrator = rights.some((right) => right === '#' || right.startsWith('networks.'))
  return isAdministrator ? [...everyday, ...forAdministrators] : everyday
}
