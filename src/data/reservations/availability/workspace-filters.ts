import type { CalendarDateTime } from '@internationalized/date'
import { toInstant } from '~/platform/time/time-zone-helper'
import type { Recurrence } from '../times/recurrence'

/** Which places somebody looks for, and when. */
export interface WorkspaceFilters {
  location: FilteredBuilding | null
  floor: string | null
  /** The floor's record, for its name. */
  floorSource?: { id: string; name: string } | null
  /** What the clocks show in `timeZone`; without one, those of the device. */
  startDate: CalendarDateTime
  timeZone?: string | null
  /** In minutes, or one of the words of `Duration`. */
  duration: number | string
  /** Goes before the duration, where people choose when it ends. */
  endDate?: CalendarDateTime | null
  recurrence?: Recurrence | null
  /** "all", or how places stand: "available", "unavailable", or several states, separated by commas. */
  status: string
  /** "all", or a kind in small letters, such as "room", or several, separated by commas. */
  type: string
  subType: string
  minCapacity: number | null
  /** In degrees Celsius, by the places' own sensors. */
  minTemperature: number | null
  maxTemperature: number | null
  lightStates: string
  facilities: string[]
  /** Also shows who has booked. */
  showAttendees: boolean
  zone: string | null
  zones: string[]
  /** The floor that a map opens on. */
  defaultFloorId?: string
  /** "true,false" also finds places that nobody can book. */
  isReservable?: string
  /** The booking that is being changed isn't in its own way. */
  excludeEventId?: string
  excludeReservationId?: string
  /** What somebody wants to do there, such as "Create": some rules are only for that. */
  action?: string
}

interface FilteredBuilding {
  id: string
  name?: string
  type?: string
  timeZone?: string
}

/** Those that people set on purpose. Building and time don't count. */
export type ImportantFilters = {
  [Name in (typeof importantFields)[number]]: NonNullable<WorkspaceFilters[Name]> | null
}

export const importantFields = [
  'floor',
  'zone',
  'zones',
  'type',
  'subType',
  'status',
  'minCapacity',
  'lightStates',
  'minTemperature',
  'maxTemperature',
  'facilities',
  'showAttendees',
  'recurrence',
] as const satisfies readonly (keyof WorkspaceFilters)[]

/** Which bookings a list shows. */
export interface EventFilters {
  /** "all", or one of `EventStatus`. */
  status: string
  /** The beginning of the first day and the end of the last. */
  startDate: CalendarDateTime | null
  endDate: CalendarDateTime | null
  location: { id: string; name?: string } | null
}

/** The moment that a search is about. */
export const startOfSearch = ({ startDate, timeZone }: WorkspaceFilters): Date =>
  toInstant(startDate, timeZone ?? undefined)
