import { Activity, CalendarDays, EyeOff, Hand, History, LayoutDashboard, Megaphone, Monitor, Users } from 'lucide-react'
import type { IconShape } from '~/kit/icons/icon'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { Filters } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'

/** What one of the lists is about, by the `type` in the address. */
export interface BroadcastListType {
  title: string
  icon?: IconShape
  /** Which broadcasts are in it. */
  filters: Filters
  /** Said above them. */
  info?: string
  /** Said when there are none. */
  none: string
  /** The filters that people have there. */
  narrowedBy: readonly ('targettype' | 'status')[]
}

export const usualType = 'all'
export const isHistory = (type: string): boolean => type === 'history'

const byTarget = ['targettype'] as const
const byStatus = ['status'] as const
const byBoth = ['targettype', 'status'] as const

const noneOf = (type: string) => t('BROADCASTS.EMPTY.TYPE', 'You have no {{type}} broadcasts', { type })

const types: Readonly<Record<string, () => BroadcastListType>> = {
  all: () => ({
    title: t('BROADCASTS.TYPES.ALL', 'All Broadcasts'),
    icon: Megaphone,
    filters: {},
    none: t('BROADCASTS.EMPTY.ALL', 'You have no broadcasts setup'),
    narrowedBy: byBoth,
  }),
  active: () => ({
    title: t('BROADCASTS.TYPES.ACTIVE', 'Active'),
    icon: Activity,
    filters: { runningStatus: 'active' },
    info: t('BROADCASTS.INFO.ACTIVE', 'The broadcasts below are currently active.'),
    none: noneOf('active'),
    narrowedBy: byTarget,
  }),
  scheduled: () => ({
    title: t('BROADCASTS.TYPES.SCHEDULED', 'Scheduled'),
    icon: CalendarDays,
    filters: { TriggerType: 'schedule' },
    info: t('BROADCASTS.INFO.SCHEDULED', 'The broadcasts below are scheduled for the future.'),
    none: noneOf('scheduled'),
    narrowedBy: byTarget,
  }),
  manual: () => ({
    title: t('BROADCASTS.TYPES.MANUAL', 'Manual'),
    icon: Hand,
    filters: { TriggerType: 'manual' },
    info: t('BROADCASTS.INFO.MANUAL', 'The broadcasts below are waiting to be activated via a manual or API trigger.'),
    none: noneOf('manual'),
    narrowedBy: byBoth,
  }),
  disabled: () => ({
    title: t('BROADCASTS.TYPES.DISABLED', 'Disabled'),
    icon: EyeOff,
    filters: { LifeCycleStatus: BroadcastEnums.LifeCycleStatus.Disabled },
    info: t('BROADCASTS.INFO.DISABLED', 'The broadcasts below are currently disabled.'),
    none: noneOf('disabled'),
    narrowedBy: byTarget,
  }),
  history: () => ({
    title: t('BROADCASTS.TYPES.HISTORY', 'History'),
    icon: History,
    filters: {},
    none: t('BROADCASTS.EMPTY.HISTORY', 'You have no broadcasts history for the selected period.'),
    narrowedBy: byTarget,
  }),
  device: () => ({
    title: t('BROADCASTS.TYPES.DEVICES', 'Devices'),
    icon: Monitor,
    filters: { TargetType: 'device' },
    none: t('BROADCASTS.EMPTY.DEVICES', 'You have no broadcasts targeting devices'),
    narrowedBy: byStatus,
  }),
  user: () => ({
    title: t('BROADCASTS.TYPES.USERS', 'Users'),
    icon: Users,
    filters: { TargetType: 'user' },
    none: t('BROADCASTS.EMPTY.USERS', 'You have no broadcasts targeting users'),
    narrowedBy: byStatus,
  }),
  enterprisemessage: () => ({
    title: t('BROADCASTS.TYPES.CHATS', 'Enterprise Messaging'),
    filters: { TargetType: 'enterprisemessage' },
    none: t('BROADCASTS.EMPTY.CHATS', 'You have no broadcasts targeting Enterprise Messaging'),
    narrowedBy: byStatus,
  }),
}

/** Links also name ways to start that have no entry in the menu, such as "immediate". */
export const findListType = (type: string): BroadcastListType =>
  types[type]?.() ?? { title: type, filters: { TriggerType: type }, none: noneOf(type), narrowedBy: [] }

type MenuEntry = { id: string; title: string; icon?: IconShape } | { heading: string }

/** The side menu, in its order. */
export const getListEntries = (): MenuEntry[] => [
  ...['all', 'active', 'scheduled', 'manual'].map(toEntry),
  { id: 'overview', title: t('BROADCASTS.TYPES.OVERVIEW', 'Overview'), icon: LayoutDashboard },
  ...['disabled', 'history'].map(toEntry),
  { heading: t('BROADCASTS.TYPES.TARGETING', 'Broadcasts targeting') },
  ...['device', 'user'].map(toEntry),
]

const toEntry = (id: string) => ({ id, ...findListType(id) })
