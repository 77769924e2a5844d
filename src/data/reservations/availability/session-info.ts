import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { isPlaceClosed } from '../places/closed-places'
import { findRulesInForce, type RuledPlace } from '../rules/rules-in-force'
import { getDurations, type DurationItem, type MaxReservable } from '../times/durations'
import type { LinkSession } from './link-session'

const { ConstraintRule, Duration, EventStatus, MaxReservableType, ResourceStatus } = ReservationEnums
const aMinute = 60_000

/** What a guest can do with a place at the moment: book it, make the booking that runs longer, or nothing. */
export interface SessionInfo {
  /** `Available` to book, `Active` for longer, `Checkin` when somebody has yet to come, or `Unavailable`. */
  status: ValueOf<typeof ResourceStatus>
  /** In minutes, from now or, with `Active`, from the end of the booking that runs. */
  minDuration: number
  maxDuration: number
  /** When the longest one would end. */
  maxReservableAt?: Date
  maxReservableType: MaxReservable
  durationItems: DurationItem[]
}

export function getSessionInfo(session: LinkSession | null | undefined): SessionInfo {
  const info: SessionInfo = {
    status: ResourceStatus.Unavailable,
    minDuration: Duration.Incremental,
    maxDuration: Duration.Min,
    maxReservableType: MaxReservableType.Undefined,
    durationItems: [],
  }
  if (!session?.resource) return info
  const limits = getResourceDurationRestrictions(session.resource)
  if (isSessionUnavailable(session, limits)) return info
  const { currentEvent, nextEvent } = session
  if (currentEvent?.status === EventStatus.Checkin) return { ...info, status: ResourceStatus.Checkin }

  info.maxDuration = limits.maxReservationDuration
  if (currentEvent) {
    const length = convertToDuration(currentEvent.endAt, currentEvent.startAt)
    if (length > 0) shorten(info, limits.maxReservationDuration - length, MaxReservableType.MaxAllowed)
  } else {
    info.maxReservableType = MaxReservableType.AllDay
    info.minDuration = Math.max(limits.minReservationDuration, info.minDuration)
  }

  // Whoever makes a booking longer begins where it ends.
  const from = currentEvent ? new Date(currentEvent.endAt) : new Date()
  if (nextEvent) {
    const free = convertToDuration(nextEvent.startAt, from) - limits.minDurationBetweenReservations
    if (free <= info.maxDuration) shorten(info, free, MaxReservableType.UntilNextEvent)
  }

  if (info.minDuration >= info.maxDuration) return info
  return {
    ...info,
    status: currentEvent ? ResourceStatus.Active : ResourceStatus.Available,
    maxReservableAt: new Date(from.getTime() + info.maxDuration * aMinute),
    durationItems: getDurations(info.minDuration, info.maxDuration, info.maxReservableType),
  }
}

function shorten(info: SessionInfo, maxDuration: number, maxReservableType: MaxReservable): void {
  Object.assign(info, { maxDuration, maxReservableType })
}

/** In whole minutes; 0 without an end, and from now without a start. */
function convertToDuration(endAt: string | Date | undefined, startAt: string | Date = new Date()): number {
  if (!endAt) return Duration.Min
  return Math.floor((new Date(endAt).getTime() - new Date(startAt).getTime()) / aMinute)
}

function isSessionUnavailable(
  { resource, currentReservation, currentEvent }: LinkSession,
  { minAdvancedBooking }: DurationRestrictions,
): boolean {
  const { NotConfirmed } = EventStatus
  if (currentReservation?.status === NotConfirmed) return true
  if (currentEvent) return currentEvent.status === NotConfirmed
  const isClosed = resource !== null && (isPlaceClosed(resource) || resource.isReservable === false)
  // Who stands at the door can't book ahead.
  return isClosed || minAdvancedBooking > 0
}

interface DurationRestrictions {
  minDurationBetweenReservations: number
  minAdvancedBooking: number
  minReservationDuration: number
  maxReservationDuration: number
}

/** The limits of a place that hold for guests, in minutes. The nearest of each kind counts. */
function getResourceDurationRestrictions(place: RuledPlace): DurationRestrictions {
  // Rules for some people mean none of the guests.
  const rules = findRulesInForce(place, { personIds: [], date: new Date() })
  const minutesOf = (type: string) => rules.find((rule) => rule.type === type)?.value?.minutes
  return {
    minDurationBetweenReservations: minutesOf(ConstraintRule.MinDurationBetweenReservations) ?? Duration.Min,
    minAdvancedBooking: minutesOf(ConstraintRule.MinAdvanceBooking) ?? Duration.Min,
    minReservationDuration: minutesOf(ConstraintRule.MinReservationDuration) ?? Duration.Min,
    maxReservationDuration: minutesOf(ConstraintRule.MaxReservationDuration) ?? Duration.OneDay,
  }
}
