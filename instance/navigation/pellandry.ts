import { ConsoleEnums } from '~/platform/enums/console-enums'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { everyone } from '../user-groups/pellandry'
import type { MenuEntry } from './menu-entry'
import { sections, type MenuSetting } from './section-menu'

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

/** Agencies send people for a few weeks, who needn't know everybody. */
const forEverybodyHere: NonNullable<MenuSetting['rules']>[number] = {
  criteria: [{ targetType: 'UserGroupId', operator: 'Equals', value: everyone }],
}

const { Concierge, Home, People, Reservations } = ConsoleEnums.SectionMenu
const comesFirst = ({ key }: { key: string }) => key === Home || key === Reservations

/**
 * The bar of a phone has room for three, and most people come to book. Then follow the news, lunch and what only concierges
 * see. The summer party is over.
 */
const others = sections
  .filter((section) => !comesFirst(section))
  .map((section) => (section.key === People ? { ...section, rules: [forEverybodyHere] } : section))
const settings = [
  ...sections.filter(comesFirst),
  ...others.slice(0, 2),
  { key: idOf('app Lunch menu') },
  { key: Concierge, name: 'Concierge' },
  ...others.slice(2),
  { key: idOf('app Summer party'), isDisabled: true },
]

export const records: Organisation = { menuEntries, sectionMenu: { settings } }
