import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { day, minute, type Span, zoneNamed } from '../core/clocks'
import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import { isPlaceOpenTo } from '../places/named-people'
import { isInUse, isReservable, placesIn, timeZoneOf, type Resource } from '../places/resource'
import { type Booking, bookingsAt } from './booking'
import { brokenRules, type Attempt } from './constraints'
import { standingOf } from './life'
import { isLockedFor } from './lock'
import { reservationConfigurationOf } from './reservation-configuration'
import { timesOf } from './series'
import { isNamed, takersOf } from './takers'
import { spanOf, type When } from './when'

const { EventStatus, ResourceStatus, ResourceType, StatusReason } = ReservationEnums

/** What somebody wants. What isn't said doesn't matter. */
export interface Wish extends Omit<Attempt, 'resource' | 'span' | 'isMoment' | 'series'> {
  when: When
  recurrence?: Recurrence | null
  /** Whoever fills in the form, and keeps the places meanwhile. The person themselves, unless given. */
  bookerId?: string
}

export interface Availability {
  /** See `ResourceStatus`. Only what is "Available" can be booked. */
  status: string
  /** Against which it would be. */
  rules: ReservationRule[]
  /** Somebody else has it then: with this booking, unless they are still filling in the form. */
  isTaken: boolean
  taker?: Booking
  /** The times of a series that are taken. */
  conflicts?: When[]
}

/**
 * Whether somebody can have a place when they want it, and what stands against it. Whatever searches, suggests, keeps or
 * books places asks here, so what was shown as free can be booked, unless somebody is faster.
 */
export function availabilityOf(resource: Resource, wish: Wish, data: Data): Availability {
  if (resource.type === ResourceType.Zone) return availabilityIn(resource, wish, data)
  const times = availabilityAtEach(timesWanted(resource, wish, data), resource, wish, data)
  if (!wish.recurrence && times[0]) return times[0]
  const conflicts = times.filter(({ isTaken }) => isTaken)
  const rules = new Map(times.flatMap((time) => time.rules.map((rule) => [rule.id, rule])))
  const canHaveRest =
    reservationConfigurationOf(resource, data).allowOccurenceConflict && conflicts.length < times.length
  const isFree = (time: Availability) => time.status === ResourceStatus.Available || (canHaveRest && isOnlyTaken(time))
  return {
    status: times.every(isFree) ? ResourceStatus.Available : ResourceStatus.Unavailable,
    rules: [...rules.values()],
    isTaken: conflicts.length > 0,
    conflicts: conflicts.map(({ when }) => when),
  }
}

/** Whether nothing but somebody else stands against it. */
export const isOnlyTaken = ({ isTaken, rules }: Availability): boolean => isTaken && rules.length === 0

/** The one time that somebody wants, or all of a series. */
export const timesWanted = (
  resource: Resource,
  { when, recurrence }: Pick<Wish, 'when' | 'recurrence'>,
  data: Data,
): When[] => (recurrence ? timesOf(recurrence, when, timeZoneOf(resource, data)) : [when])

/** How a place stands at each of these times, which are one booking. */
export function availabilityAtEach(
  times: When[],
  resource: Resource,
  wish: Wish,
  data: Data,
): (Availability & { when: When })[] {
  const [first, last] = [times[0], times.at(-1)].map((when = wish.when) => Date.parse(when.startAt))
  const series = { count: times.length, days: Math.round(((last ?? 0) - (first ?? 0)) / day) }
  return times.map((when) => ({ when, ...availabilityAt(when, resource, { ...wish, series }, data) }))
}

/** What somebody gets who books a zone: a place there that is free. Everything else is booked itself. */
export const placeFor = (resource: Resource, wish: Wish, data: Data): Resource =>
  (resource.type === ResourceType.Zone &&
    placesIn(resource, data).find((place) => availabilityOf(place, wish, data).status === ResourceStatus.Available)) ||
  resource

/** A zone is free while a place in it is. */
function availabilityIn(zone: Resource, wish: Wish, data: Data): Availability {
  const places = isReservable(zone) ? placesIn(zone, data).map((place) => availabilityOf(place, wish, data)) : []
  const free = places.find(({ status }) => status === ResourceStatus.Available)
  if (free) return free
  const rules = places.every((place) => place.rules.length > 0) ? (places[0]?.rules ?? []) : []
  return { status: ResourceStatus.Unavailable, rules, isTaken: places.some(({ isTaken }) => isTaken) }
}

function availabilityAt(
  when: When,
  resource: Resource,
  wanted: Wish & Pick<Attempt, 'series'>,
  data: Data,
): Availability {
  const span = spanOf(when, resource, data)
  const wish = { ...wanted, hasBegun: wanted.hasBegun || isThereAlready(resource, span, wanted, data) }
  const rules = brokenRules({ ...wish, resource, span, isMoment: !when.endAt && !when.isOfficeHours }, data)
  // A building has room for more than one.
  const [taker] = resource.type === ResourceType.Building ? [] : takersOf(resource.id, span, wish.excludedIds, data)
  const isTaken = Boolean(taker) || isLockedFor(wish.bookerId ?? wish.person?.id, resource.id, span, data)
  const isOpen =
    isReservable(resource) &&
    isInUse(resource, data) &&
    isPlaceOpenTo(wish.person, resource, data) &&
    !isPast(span, when, wish)
  if (isOpen && !isTaken && rules.length === 0) return { status: ResourceStatus.Available, rules, isTaken }
  const isWaiting = isOpen && taker && rules.length === 0
  return { status: isWaiting ? statusOfTaken(taker, data) : ResourceStatus.Unavailable, rules, isTaken, taker }
}

/** A place that somebody may yet give up is told apart. */
function statusOfTaken(taker: Booking, data: Data): string {
  const { status, reason } = standingOf(taker, data)
  if (reason === StatusReason.PendingApproval) return ResourceStatus.PendingApproval
  return status === EventStatus.Checkin ? ResourceStatus.Checkin : ResourceStatus.Unavailable
}

/** Whoever is there and wants to stay longer hasn't come too late. */
const isThereAlready = ({ id }: Resource, { from, to }: Span, { excludedIds = [] }: Wish, data: Data): boolean =>
  excludedIds.length > 0 &&
  bookingsAt(id, { from, to }, data).some(
    (booking) => isNamed(booking, excludedIds) && Date.parse(booking.startAt) <= Math.min(from, Date.now()),
  )

const halfAnHour = 30 * minute

/** At ten past two people still book from two o’clock. Whole days and office hours can be booked until they are over. */
function isPast({ from, to }: Span, { endAt, isAllDay, isOfficeHours }: When, { hasBegun }: Wish): boolean {
  const isOver = to <= Date.now() && (endAt !== undefined || isOfficeHours)
  const canBeginLate = isAllDay || isOfficeHours || hasBegun
  return isOver || (!canBeginLate && from < Date.now() - halfAnHour)
}

/** For whoever comes second. Clients look for these words. */
export function refuseTaken(place: Resource, when: When, data: Data): never {
  const timeZone = zoneNamed(timeZoneOf(place, data))
  const options = { timeZone, dateStyle: 'medium', timeStyle: 'short' } as const
  const time = new Date(spanOf(when, place, data).from).toLocaleString('en-GB', options)
  throw new Refusal(409, `${place.name} is not available on ${time}.`)
}
