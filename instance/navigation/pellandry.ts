import { ConsoleEnums } from '~/platform/enums/console-enums'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import type { MenuEntry } from './menu-entry'
import { sections } from './section-menu'

const menuEntries: MenuEntry[] = [
  {
    id: 'shift-plans',
    name: 'Shift plans & swaps',
    type: 'ext-legacy',
    url: '/app/shift-plans.aspx',
    category: 'Workplace',
    ...madeDaysAgo(900),
  },
  {
    id: 'porto',
    name: 'Pellandry Porto',
    type: 'instance',
    url: '/app/login.aspx?ReturnUrl=%2Fconsole%2F',
    target: '_blank',
    category: 'Workplace',
    ...madeDaysAgo(700),
  },
  {
    id: 'name-badge',
    name: 'Name badge',
    type: 'ext-legacy',
    url: '/app/name-badge.aspx',
    category: 'Workplace',
    isForAdministrators: true,
    ...madeDaysAgo(900),
  },
  pretended('phone', 'Pretend phone', '/demo/phone'),
  pretended('chat', 'Pretend chat', '/demo/integration'),
]

/** What the demo has in place of a real one. */
function pretended(id: string, name: string, url: string): MenuEntry {
  const shared = { type: 'instance', target: '_blank', path: 'Admin', isForAdministrators: true } as const
  return { id, name, url, ...shared, ...madeDaysAgo(30) }
}

/** Lunch stands behind the reservations, then what only concierges see. The summer party is over. */
const settings = [
  ...sections.slice(0, 4),
  { key: idOf('app Lunch menu') },
  { key: ConsoleEnums.SectionMenu.Concierge, name: 'Concierge' },
  ...sections.slice(4),
  { key: idOf('app Summer party'), isDisabled: true },
]

export const records: Organisation = { menuEntries, sectionMenu: { settings } }
