import { randomUUID } from 'node:crypto'
import type { ServerAttendee } from '~/data/reservations/bookings/attendee'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Data } from '../core/data'
import type { Person } from '../core/person'
import { newRecord } from '../core/table'
import { timeZoneOf, type Resource } from '../places/resource'
import { askWhatRulesAsk } from './asked'
import { availabilityAtEach, isOnlyTaken, placeFor, refuseTaken, timesWanted, type Wish } from './availability'
import type { Booking } from './booking'
import { unlock } from './lock'
import { isVisitor, seatOf } from './people'
import { reservationConfigurationOf } from './reservation-configuration'
import { isThere } from './takers'
import { spanOf, type When } from './when'

const { ResourceStatus } = ReservationEnums

/** What somebody wants to book, and who comes. */
export interface Plan extends Omit<Wish, 'person' | 'people' | 'hasVisitors'> {
  places: [Resource, ...Resource[]]
  /** Missing for guests. */
  organizer?: Person
  attendees: ServerAttendee[]
}

/** Books all of the places at all of the times, or nothing. The rest of each booking is as in the details. */
export function book(plan: Plan, details: Partial<Booking>, data: Data, chosenRuleIds: string[] = []): Booking[] {
  const wish = { ...plan, person: plan.organizer }
  const [first, ...others] = plan.places.map((place) => placeFor(place, wish, data))
  const places: Plan['places'] = [first ?? plan.places[0], ...others]
  const placeIds = places.map(({ id }) => id)
  const reservationId = randomUUID()
  const bookings = checkTimes(timesWanted(places[0], wish, data), { ...wish, places }, data).map((time) => ({
    ...newRecord(),
    accountId: places[0].accountId,
    ...details,
    reservationId,
    resourceIds: placeIds,
    organizerId: plan.organizer?.id,
    attendees: plan.attendees,
    recurrence: plan.recurrence ?? undefined,
    ...time,
  }))
  bookings.forEach((booking) => data.bookings.add(booking))
  bookings.slice(0, 1).forEach((booking) => askWhatRulesAsk(booking, { chosenRuleIds }, data))
  unlock(placeIds, plan.bookerId ?? plan.organizer?.id, data)
  return bookings
}

type BookedTime = Pick<Booking, 'startAt' | 'endAt' | 'isAllDay' | 'timeZone' | 'unavailableReason'>

/** The times as they are booked. Refuses them all if one can't be had, unless a series may have some that are taken. */
export function checkTimes(times: When[], { places, ...plan }: Plan, data: Data): BookedTime[] {
  const placeIds = places.map(({ id }) => id)
  const standings = places.map((place) => {
    const seated = plan.attendees.filter((one) => isThere(one) && seatOf(one, placeIds) === place.id)
    const hasVisitors = plan.attendees.some(isVisitor)
    const wish = { ...plan, person: plan.organizer, people: seated.length, hasVisitors }
    return availabilityAtEach(times, place, wish, data).map((time) => ({ place, ...time }))
  })
  const inTheWay = times.map((_, index) =>
    standings.flatMap((each) => each[index] ?? []).filter(({ status }) => status !== ResourceStatus.Available),
  )
  const canHaveRest =
    reservationConfigurationOf(places[0], data).allowOccurenceConflict && inTheWay.some((places) => places.length === 0)
  return times.map((when, index) => {
    const conflicts = inTheWay[index] ?? []
    const refused = conflicts.find((one) => !canHaveRest || !isOnlyTaken(one))
    if (refused) refuseTaken(refused.place, when, data)
    const isDeclined = places.some(({ isDeclinedElsewhere }) => isDeclinedElsewhere)
    return {
      ...timeOf(when, places[0], data),
      unavailableReason: conflicts.length > 0 ? 'Conflict' : isDeclined ? 'ProviderResourceDecline' : undefined,
    }
  })
}

/** Whole days end with their last moment, which clients still take for that day. */
function timeOf(when: When, place: Resource, data: Data): BookedTime {
  const { from, to } = spanOf(when, place, data)
  return {
    startAt: new Date(from).toISOString(),
    endAt: new Date(when.isAllDay ? to - 1 : to).toISOString(),
    isAllDay: Boolean(when.isAllDay),
    timeZone: when.timeZone ?? timeZoneOf(place, data),
  }
}
