import { type CalendarDate, getLocalTimeZone, today } from '@internationalized/date'
import type { BroadcastHistoryItem, BroadcastListItem } from '~/data/broadcasts/broadcast-list-item'
import { broadcastsApiService } from '~/data/broadcasts/broadcasts-api-service'
import { isRunning } from '~/data/broadcasts/settle-running'
import type { ListChoice, ListFilter } from '~/kit/lists/bar/list-bar'
import { instantsOf } from '~/kit/pickers/day-instants'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { type Criteria, criteriaHelper, type Filters } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import { readDay } from '~/platform/time/read-day'
import { findListType, isHistory } from './list-types'

/** Which broadcasts a list is about: one of the side menu's types, at a location and all below it. */
export interface ListedPart {
  type: string
  locationId: string
}

export const getBroadcasts = (criteria: Criteria, part: ListedPart): Task<ListPage<BroadcastListItem>> =>
  broadcastsApiService
    .getBroadcasts(toListCriteria(criteria, part))
    .map((page) => (criteria.sortBy === '-priority' ? { ...page, items: orderByUrgency(page.items) } : page))

/** For the server, what was sent at once stays urgent when it is over, and would push down what has to be started next. */
function orderByUrgency(items: readonly BroadcastListItem[]): BroadcastListItem[] {
  const { Priority, TriggerType } = BroadcastEnums
  const rankOf = (one: BroadcastListItem) => {
    if (one.priority !== Priority.Critical) return 2
    return one.triggerType === TriggerType.Immediate && !isRunning(one) ? 1 : 0
  }
  return items.toSorted((one, other) => rankOf(one) - rankOf(other))
}

/** The runs of a few days: of the last thirty unless others were chosen. */
export const getRuns = (criteria: Criteria, part: ListedPart): Task<ListPage<BroadcastHistoryItem>> =>
  broadcastsApiService.getBroadcastsHistory(toListCriteria(criteria, part))

/** Whatever people have searched for. */
export const getTotalBroadcastsCount = (part: ListedPart): Task<number> =>
  isHistory(part.type)
    ? broadcastsApiService.getBroadcastsHistory(toListCriteria({ limit: 0 }, part, {})).map(({ size }) => size)
    : getBroadcasts({ limit: 0 }, part).map(({ size }) => size)

/** In the words of the server. What the list is about goes before what people have chosen above it. */
function toListCriteria(
  { filters = [], ...criteria }: Criteria,
  { type, locationId }: ListedPart,
  days = isHistory(type) ? toMoments(readDays(filters)) : {},
): Criteria {
  const {
    status,
    from: _from,
    until: _until,
    ...chosen
  } = Object.fromEntries(filters.map(({ key, value }) => [key, value]))
  return criteriaHelper.withFilters(criteria, {
    ...chosen,
    ...(typeof status === 'string' && statusFilters[status]),
    ...findListType(type).filters,
    ...days,
    networkid: locationId,
    IncludeSubNetworkBroadcasts: true,
  })
}

const statusFilters: Readonly<Record<string, Filters>> = {
  active: { runningStatus: 'active' },
  inactive: { runningStatus: 'inactive' },
  scheduled: { TriggerType: 'schedule' },
  disabled: { LifeCycleStatus: 'disabled' },
}

/** What people can narrow a list by. The bar leaves days, which have no choices, to its `DaysFilter`. */
export function getDropdownFilters(type: string): ListFilter<'targettype' | 'status' | 'from' | 'until'>[] {
  const { narrowedBy } = findListType(type)
  const filters = [
    {
      name: 'targettype',
      label: t('BROADCASTS.FILTERS.TARGETS', 'Target type'),
      items: [
        { value: 'all', label: t('BROADCASTS.FILTERS.ALL_TARGETS', 'All Target Types') },
        { value: 'device', label: t('BROADCASTS.TYPES.DEVICES', 'Devices') },
        { value: 'user', label: t('BROADCASTS.TYPES.USERS', 'Users') },
      ],
    },
    {
      name: 'status',
      label: t('COMMON.LABELS.STATUS', 'Status'),
      items: [
        { value: 'all', label: t('BROADCASTS.FILTERS.ALL_STATUS', 'All Status') },
        { value: 'active', label: t('BROADCASTS.TYPES.ACTIVE', 'Active') },
        { value: 'inactive', label: t('BROADCASTS.FILTERS.INACTIVE', 'Inactive') },
        // Nothing that is started by hand is planned.
        ...(type === 'manual' ? [] : [{ value: 'scheduled', label: t('BROADCASTS.TYPES.SCHEDULED', 'Scheduled') }]),
        { value: 'disabled', label: t('BROADCASTS.TYPES.DISABLED', 'Disabled') },
      ],
    },
  ] as const
  const days = [
    { name: 'from', items: [] },
    { name: 'until', items: [] },
  ] as const
  return [...filters.filter(({ name }) => narrowedBy.includes(name)), ...(isHistory(type) ? days : [])]
}

/** The first is the usual one: what is urgent, or what was last. */
export function getBroadcastOrders(type: string): ListChoice[] {
  const latest = {
    value: isHistory(type) ? '-activatedAt' : '-updatedat',
    label: t('BROADCASTS.ORDERS.LATEST', 'Latest'),
  }
  const priority = { value: '-priority', label: t('BROADCASTS.ORDERS.PRIORITY', 'Priority') }
  const title = { value: 'title', label: t('BROADCASTS.ORDERS.TITLE', 'Title') }
  return isHistory(type) ? [latest, priority, title] : [priority, latest, title]
}

export interface DaySpan {
  from: CalendarDate
  until: CalendarDate
}

/** The last days up to today. */
export function getLastDays(count: number): DaySpan {
  const until = today(getLocalTimeZone())
  return { from: until.subtract({ days: count - 1 }), until }
}

export const usualDays = 30

/** As the address has them, such as "2024-03-05". Somebody may have typed others. */
export function readDays(filters: Criteria['filters'] = []): DaySpan {
  const usual = getLastDays(usualDays)
  const read = (name: string) => readDay(filters.find(({ key }) => key === name)?.value)
  const until = read('until') ?? usual.until
  return { until, from: read('from') ?? until.subtract({ days: usualDays - 1 }) }
}

function toMoments({ from, until }: DaySpan): Filters {
  const { startDate, endDate } = instantsOf({ start: from, end: until })
  return { ActivatedAfter: startDate, ActivatedBefore: endDate }
}
