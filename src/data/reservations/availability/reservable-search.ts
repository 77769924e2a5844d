import { type CalendarDateTime, toCalendarDate, toCalendarDateTime } from '@internationalized/date'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Criteria, Filter, FilterValue } from '~/platform/requests/criteria'
import { toInstant } from '~/platform/time/time-zone-helper'
import { getReservableResourceTypeFilters } from '../places/resource-types'
import type { Recurrence } from '../times/recurrence'
import type { ReservableQuery } from './availability-query'
import type { WorkspaceFilters } from './workspace-filters'

/** The criteria of a search for places. A series is a record, so it only goes into the body of a search. */
export interface ReservableCriteria extends Omit<Criteria, 'filters'> {
  keyword?: string
  size?: number
  filters?: ReservableFilter[]
}

export type ReservableFilter = Filter | { key: 'recurrence'; value: Recurrence }

const { Duration } = ReservationEnums

/** What a search asks for, filter by filter. "All" of something is no filter, except for kinds: those are all kinds. */
export function getReservablesCriteriaFilters(filters: Partial<WorkspaceFilters>): ReservableFilter[] {
  const { recurrence, timeZone } = filters
  const zones = filters.zones?.length ? filters.zones : chosen(filters.zone)
  const values: Record<string, FilterValue> = {
    locationid: filters.location?.id,
    floorid: filters.floor,
    zoneids: zones,
    types: chosen(filters.type) ?? getReservableResourceTypeFilters(),
    subtypes: chosen(filters.subType),
    reservablestatus: chosen(filters.status),
    mincapacity: filters.minCapacity,
    mintemperature: filters.minTemperature,
    maxtemperature: filters.maxTemperature,
    lightstates: chosen(filters.lightStates),
    facilities: filters.facilities?.join(','),
    isReservable: filters.isReservable,
    excludeeventid: filters.excludeEventId,
    excludereservationid: filters.excludeReservationId,
    actions: filters.action,
    // Whose days are meant, for whole ones.
    timezone: timeZone,
    ...timesOf(filters),
  }
  const set = Object.entries(values).flatMap(([key, value]) => (value ? { key, value } : []))
  if (!recurrence) return set
  const { pattern, range } = recurrence
  const zone = range?.timeZone ?? timeZone
  const value = { pattern, range: range && { ...range, ...(zone && { recurrenceTimeZone: zone }) } }
  return [...set, { key: 'recurrence', value }]
}

/** The same search as a body. */
export const getReservablesCriteriaFiltersPost = (filters: Partial<WorkspaceFilters>): ReservableQuery =>
  convertGetReservablesCriteriaToPostCritertia({ filters: getReservablesCriteriaFilters(filters) })

/** A body has only what was set: empty values, 0 and false are left out. */
export function convertGetReservablesCriteriaToPostCritertia(criteria: ReservableCriteria): ReservableQuery {
  const valueOf = (key: string) => criteria.filters?.find((filter) => filter.key === key)?.value || undefined
  const listOf = (...keys: [string, string?]) => convertFilterValueToArray(criteria, ...keys) ?? undefined
  const isOfficeHourEvent = valueOf('IsOfficeHourEvent')
  const body = {
    page: criteria.page,
    keyword: criteria.keyword || criteria.keywords,
    limit: criteria.limit ?? criteria.size ?? criteria.maxResults,
    includeSourceObject: valueOf('includesourceobject'),
    reservableStatus: listOf('reservablestatus'),
    excludeReservationId: valueOf('excludereservationid'),
    excludeEventId: valueOf('excludeeventid'),
    actions: listOf('actions'),
    timezone: valueOf('timezone'),
    types: listOf('types'),
    resourceIds: listOf('resourceids'),
    subTypes: listOf('subtypes'),
    minCapacity: valueOf('mincapacity'),
    minTemperature: valueOf('mintemperature'),
    maxTemperature: valueOf('maxtemperature'),
    lightStates: listOf('lightstates'),
    facilities: listOf('facilities'),
    zoneIds: listOf('zoneids', 'zoneid'),
    floorIds: listOf('floorids', 'floorid'),
    locationId: valueOf('locationid'),
    attendees: listOf('attendees'),
    startAt: writeInstant(valueOf('startat')),
    endAt: isOfficeHourEvent ? undefined : writeInstant(valueOf('endat')),
    duration: valueOf('duration'),
    isAllDayEvent: valueOf('IsAllDayEvent'),
    isOfficeHourEvent,
    recurrence: valueOf('recurrence'),
    isReservable: listOf('isReservable'),
  }
  const set = Object.entries(body).filter(([, value]) => value !== undefined && value !== null)
  return Object.fromEntries(set)
}

/** The first of these filters that has a value, as a list. */
export function convertFilterValueToArray(
  criteria: ReservableCriteria,
  ...keys: (string | undefined)[]
): readonly (string | number)[] | null {
  const values = keys.map((key) => criteria.filters?.find((filter) => filter.key === key)?.value)
  const found = values.find((value) => Boolean(value) && !(Array.isArray(value) && value.length === 0))
  if (typeof found === 'string') return found.split(',')
  return Array.isArray(found) ? found : null
}

interface SearchTimes {
  startat?: Date
  endat?: Date
  IsAllDayEvent?: true
  IsOfficeHourEvent?: true
}

/** When somebody wants the place, as instants. Its end is missing for office hours, which differ from place to place. */
export function timesOf({ startDate, endDate, duration, timeZone }: Partial<WorkspaceFilters>): SearchTimes {
  if (!startDate) return {}
  const instant = (time: CalendarDateTime) => toInstant(time, timeZone ?? undefined)
  if (duration === Duration.OfficeHours) return { startat: instant(startDate), IsOfficeHourEvent: true }
  if (duration === Duration.AllDay) {
    const [first, last] = [startDate, endDate ?? startDate].map((day) => toCalendarDateTime(toCalendarDate(day)))
    if (!first || !last) return {}
    return {
      startat: instant(first),
      endat: instant(last.add({ days: 1 }).subtract({ milliseconds: 1 })),
      IsAllDayEvent: true,
    }
  }
  // By the clock: an hour is as long as it looks there.
  const end = endDate ?? startDate.add({ minutes: Number(duration) || Duration.Incremental })
  return { startat: instant(startDate), endat: instant(end) }
}

const writeInstant = (value: unknown) => (value instanceof Date ? value.toISOString() : value)

const chosen = (value: string | null | undefined) => (value && value !== 'all' ? value : undefined)
