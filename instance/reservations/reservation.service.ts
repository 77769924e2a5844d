/*
 * Puts the operations of the neighbouring modules together into one service and adds a route of
 * its own, which tells who is at a place. That route gathers the bookings of the place and of
 * those within it, drops the ones the caller may not see, and turns the remaining attendees into
 * profiles. In the object of operations a later spread replaces an earlier one with the same
 * route, so the order counts if two ever share a key.
 */
import type { ServerAttendeeProfiles } from '~/data/reservations/people/attendee-profiles'
import { choose } from '../core/lists'
import { pictureOf } from '../core/pictures'
import { defineService, type Call } from '../core/service'
import { getResource, placesIn } from '../places/resource'
import { approvalOperations } from './approvals'
import { operationsAtThePlace } from './at-the-place'
import { attendanceOperations } from './attendance'
import { eventOperations } from './events'
import { externalOperations } from './external'
import { lockOperations } from './locks'
import { reservationOperations } from './reservation-operations'
import { resourceOperations } from './resource-operations'
import { reservationConfigurationOperations } from './reservation-configuration'
import { resourceChanges } from './resource-changes'
import { scheduleOperations } from './schedules'
import { seriesOperations } from './series-availability'
import { maySeeBooking } from './shown-events'
import { suggestionOperations } from './suggestions'
import { takersOf } from './takers'

export const service = defineService({
  operations: {
    ...reservationConfigurationOperations,
    ...resourceOperations,
    ...resourceChanges,
    ...eventOperations,
    ...operationsAtThePlace,
    ...reservationOperations,
    ...attendanceOperations,
    ...approvalOperations,
    ...lockOperations,
    ...scheduleOperations,
    ...seriesOperations,
    ...suggestionOperations,
    ...externalOperations,
    /** The list has one item, the place that is asked about; start, end and keyword choose among its people. */
    'GET /resources/:resourceId/attendeeprofiles': (call) => {
      const { resourceId = '' } = call.params
      const place: ServerAttendeeProfiles = { resourceId, attendeeProfiles: choose(profilesAt(resourceId, call), call) }
      // The paging numbers are fixed because they count places, not people: size stays 1 even when
      // nobody is found.
      return { items: [place], start: 0, limit: 1, size: 1 }
    },
  },
})

/** Those who have booked the place, or one in it, for some of the time, as far as it’s no secret. */
function profilesAt(placeId: string, call: Call): ServerAttendeeProfiles['attendeeProfiles'] {
  const { data, origin, query } = call
  const span = { from: Date.parse(query.startat ?? ''), to: Date.parse(query.endat ?? '') }
  const place = getResource(placeId, data)
  // Bookings are filtered before their attendees are read; the other way round, people in a hidden
  // booking would show up. Someone in three bookings is in this list three times.
  const attendeeIds = [place, ...placesIn(place, data)]
    .flatMap(({ id }) => takersOf(id, span, [], data))
    .filter((booking) => maySeeBooking(booking, call))
    .flatMap(({ attendees }) => attendees.map(({ userId }) => userId))
  // Going through the people instead of the ids gives each person once, in the table's order, and
  // leaves out attendees whose id belongs to nobody here.
  return data.people
    .all()
    .filter(({ id }) => attendeeIds.includes(id))
    .map((person) => ({ id: person.id, name: person.displayName, avatar: pictureOf(person, { origin }) }))
}
