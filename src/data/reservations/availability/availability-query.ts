import type { Recurrence } from '../times/recurrence'

/** Which places somebody looks for, and when. Nothing has to be said. */
export interface ReservableQuery {
  /** Where the list goes on: the last answer's `nextPage`. */
  page?: string | number
  nextPage?: string | number
  limit?: number
  keyword?: string
  sortBy?: string
  includeSourceObject?: boolean
  includeHealthInfo?: boolean

  /** How they have to stand at that time, by `ResourceStatus`, in any case. */
  reservableStatus?: string[]
  /** "false" also finds what nobody can book. */
  isReservable?: string[]
  /** In any case, as are sub-types and what a place offers. */
  types?: string[]
  subTypes?: string[]
  facilities?: string[]
  resourceIds?: string[]
  zoneIds?: string[]
  floorIds?: string[]
  /** A building. */
  locationId?: string
  minCapacity?: number
  /** In degrees Celsius, by the places' own sensors. */
  minTemperature?: number
  maxTemperature?: number
  lightStates?: string[]
  /** What somebody wants to do there, such as "Create". */
  actions?: string[]
  /** Those who come. */
  attendees?: string[]
  numberOfAttendee?: number

  /** Instants. Without an end, it's the office hours. */
  startAt?: string
  endAt?: string
  /** In minutes, or one of the words of `Duration`. */
  duration?: number | string
  timezone?: string
  isAllDayEvent?: boolean
  isOfficeHourEvent?: boolean
  /** Then every time of the series counts. */
  recurrence?: Recurrence | null
  /** Bookings that don't count, since they are being changed. */
  excludeReservationId?: string
  excludeEventId?: string
}

/** For when all these places are free together. */
export interface TimeSuggestionQuery {
  resourceIds: string[]
  /** An instant, not before which it begins. */
  startAt: string
  durationInMinutes: number | string
  timezone?: string
  limit?: number
  excludeEventIds?: string[] | null
  excludeReservationIds?: string[] | null
}

/** Whether every time of a series can be booked: in one place, or in those that the query finds. */
export interface RecurrenceQuery extends Omit<ReservableQuery, 'recurrence'>, Recurrence {
  start?: number
  /** The first time. */
  eventStartAt?: string
  eventEndAt?: string
  includeImplicitEvent?: boolean
}
