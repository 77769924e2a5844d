import { type CalendarDate, getLocalTimeZone, today } from '@internationalized/date'
import { CalendarDays } from 'lucide-react'
import { resourceTypeItemHelper } from '~/data/reservations/places/resource-type-item-helper'
import { readBookableKinds } from '~/data/reservations/settings/places-state'
import type { ListChoice, ListFilter } from '~/kit/lists/bar/list-bar'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { DateRangeField } from '~/kit/pickers/range-fields'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { daterange, datetime } from '~/platform/time/format'
import { readDay } from '~/platform/time/read-day'
import { days } from './event-list.css'
import { writeEventStatus } from './event-status'
import type { EventType } from './event-types'

type FilterName = 'status' | 'resourcetypes' | 'from' | 'until'

const { Active, Cancelled, Checkin, Completed, Conflict, NotConfirmed, Pending } = ReservationEnums.EventStatus

/** What the reservations of a tab can be narrowed by. Most tabs are about some statuses already. */
export function getEventFilters({ status, hasDays }: EventType): ListFilter<FilterName>[] {
  const statuses = {
    name: 'status',
    label: t('COMMON.LABELS.STATUS', 'Status'),
    items: [
      { value: 'all', label: t('COMMON.LABELS.ANY', 'Any') },
      ...[Conflict, NotConfirmed, Pending, Checkin, Active, Completed, Cancelled].map((value) => ({
        value: value.toLowerCase(),
        label: writeEventStatus(value),
      })),
      { value: 'recurring', label: t('RESERVATIONS.LIST.RECURRING', 'Part of a series') },
    ],
  } as const
  const passes = { value: 'building', label: t('RESERVATIONS.LIST.PASSES', 'Building passes') }
  const types = {
    name: 'resourcetypes',
    label: t('COMMON.LABELS.TYPE', 'Type'),
    items: [...resourceTypeItemHelper.getTypeItems(), ...(readBookableKinds().buildingEnabled ? [passes] : [])],
  } as const
  // Without choices, the bar leaves them to its `DaysFilter`.
  const ends = [
    { name: 'from', items: [] },
    { name: 'until', items: [] },
  ] as const
  return [...(status ? [] : [statuses]), types, ...(hasDays ? ends : [])]
}

/** What is to come begins with the next, what is over with the newest. */
export function getEventOrders({ id }: EventType): ListChoice[] {
  const earliest = { value: 'startAt', label: t('RESERVATIONS.LIST.EARLIEST', 'Earliest first') }
  const latest = { value: '-startAt', label: t('RESERVATIONS.LIST.LATEST', 'Latest first') }
  return id === 'history' ? [latest, earliest] : [earliest, latest]
}

interface Props {
  value: ListQuery
  onChange(query: ListQuery): void
  eventType: EventType
}

/** On which days the reservations are. Either end can be open. */
export function DaysFilter(properties: Props) {
  const { from, until } = readDays(properties.value)
  const pickDays = () => <DaysPicker {...properties} />
  return (
    <PanelFilter
      icon={CalendarDays}
      name={writeDays(from, until) ?? writeUsualDays(properties.eventType)}
      isOn={Boolean(from ?? until)}
      title={t('RESERVATIONS.LIST.WHICH_DAYS', 'On which days?')}
      picker={pickDays}
    />
  )
}

function DaysPicker({ value: query, onChange, eventType: { beginsToday } }: Props) {
  const { from, until } = readDays(query)
  const usualStart = beginsToday ? today(getLocalTimeZone()) : undefined
  const choose = (name: string, day: Day) => (day ? [{ key: name, value: day.toString() }] : [])
  return (
    <div className={days}>
      <DateRangeField
        clearable
        value={{ start: from ?? usualStart ?? null, end: until ?? null }}
        onChange={({ start, end }) => {
          const others = query.filters?.filter(({ key }) => key !== 'from' && key !== 'until') ?? []
          const isUsual = start && usualStart?.compare(start) === 0
          onChange({
            ...query,
            filters: [...others, ...choose('from', isUsual ? null : start), ...choose('until', end)],
          })
        }}
      />
    </div>
  )
}

function readDays({ filters = [] }: ListQuery) {
  const read = (name: string) => readDay(filters.find(({ key }) => key === name)?.value)
  return { from: read('from'), until: read('until') }
}

type Day = CalendarDate | null | undefined

function writeDays(from: Day, until: Day): string | undefined {
  const [start, end] = [from, until].map((day) => day?.toDate(getLocalTimeZone()))
  if (start && end) return daterange(start, end, 'd')
  if (start) return t('RESERVATIONS.LIST.FROM_DAY', 'From {{day}}', { day: datetime(start, 'll') })
  return end && t('RESERVATIONS.LIST.UNTIL_DAY', 'Until {{day}}', { day: datetime(end, 'll') })
}

const writeUsualDays = ({ beginsToday }: EventType) =>
  beginsToday ? t('RESERVATIONS.LIST.FROM_TODAY', 'From today') : t('RESERVATIONS.LIST.DAYS', 'Days')
