import type { CalendarDateTime } from '@internationalized/date'
import { observable, observableRef, observableShallow, runInAction } from 'mobx'
import type { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { toWallClock } from '~/platform/time/time-zone-helper'
import type { CheckpointFilter, SavedCalendarFilter } from '../people/saved-filter'
import type { Resource } from '../places/resource'
import { type CalendarViewType, setStartEndDates } from './calendar-days'

/** Whose calendar it is. A concierge's has places for columns, a manager's and a delegate's people. */
export type CalendarSource = ValueOf<typeof ReservationEnums.CalendarSource>

/**
 * What a calendar shows. Its page makes one record, and all that stands on the page reads and changes that one: whoever
 * watches it redraws and reads what is missing. Replace `resources` as a whole, or change the list in place; what
 * stands in it isn't observable.
 */
export interface CalendarFilters extends CalendarChoice {
  readonly calendarSource: CalendarSource
  /** The first and the last moment on show, by the device's clock. They follow `date` and `viewType`. */
  readonly startDate: CalendarDateTime
  readonly endDate: CalendarDateTime
}

export interface CalendarChoice {
  /** The chosen day, by the device's clock. */
  date: CalendarDateTime
  viewType: CalendarViewType
  /** The columns, in their order. */
  resources: CalendarColumn[]
  /** "all", or names of `EventStatus` with commas between them. For concierges only. */
  status: string
  /** Bookings by how people have done with them. For concierges only. */
  checkpoints: CalendarCheckpoint[]
  /** These two narrow the picker of places, not the calendar: the id of a location and one of `ResourceType`, or "all". */
  locationId: string
  resourceType: string
  /** Whether a manager sees the whole team, or chosen people. */
  peopleType: 'all' | 'specific'
  /** The saved choice that was opened last, with its queries as they would be written then. */
  dashboard: SavedCalendarFilter | null
}

/** A place, with its record in `resource`, or a person by the id of the user. */
export interface CalendarColumn {
  id: string
  name: string
  email?: string
  resource?: Resource
}

/** A checkpoint by which a concierge looks for bookings. Saved ones have no more than `CheckpointFilter`. */
export interface CalendarCheckpoint extends CheckpointFilter {
  /** Of its rule, such as "Service" or "Form". */
  type?: string
  serviceId?: string
  serviceName?: string
  menuId?: string
  menuName?: string
  /** The others with the same menu. */
  extraCheckpointIds?: string[]
  /** Whether a place on show has it. */
  isValid?: boolean
}

/** Today, without any places or people, unless something else is given. */
export function createCalendarFilters(
  calendarSource: CalendarSource,
  choice: Partial<CalendarChoice> = {},
): CalendarFilters {
  const filters: CalendarFilters = {
    calendarSource,
    date: toWallClock(Date.now()),
    viewType: 'day',
    resources: [],
    status: 'all',
    checkpoints: [],
    locationId: 'all',
    resourceType: 'all',
    peopleType: 'all',
    dashboard: null,
    ...choice,
    get startDate() {
      return setStartEndDates(this.date, this.viewType).startDate
    },
    get endDate() {
      return setStartEndDates(this.date, this.viewType).endDate
    },
  }
  // Hundreds of places come with their rules and maps: to watch all of that takes a third of a second.
  return observable(filters, {
    resources: observableShallow,
    checkpoints: observableShallow,
    dashboard: observableRef,
  })
}

/** To change freely, in a dialog: nothing of it shows until `applyFilters`. */
export const copyCalendarFilters = (filters: CalendarFilters): CalendarFilters =>
  createCalendarFilters(filters.calendarSource, choiceOf(filters))

/** Takes over all that was chosen in the other record, in one step. */
export const applyFilters = (filters: CalendarFilters, chosen: CalendarChoice): void =>
  runInAction(() => void Object.assign(filters, choiceOf(chosen)))

function choiceOf(choice: CalendarChoice): CalendarChoice {
  const { date, viewType, resources, status, checkpoints, locationId, resourceType, peopleType, dashboard } = choice
  return {
    date,
    viewType,
    resources: [...resources],
    status,
    checkpoints: [...checkpoints],
    locationId,
    resourceType,
    peopleType,
    dashboard,
  }
}

/** A place as a column. */
export const asColumn = (resource: Resource): CalendarColumn => ({ id: resource.id, name: resource.name, resource })

/** Somebody of a team, or for whom others book, as a column. It has the id of the user. */
export function asPersonColumn({ user, ...person }: Person): CalendarColumn {
  const { id, name, email } = user ?? person
  return { id, name, ...(typeof email === 'string' && { email }) }
}

interface Person {
  id: string
  name: string
  email?: unknown
  /** Of those who belong to a team. */
  user?: Omit<Person, 'user'>
}
