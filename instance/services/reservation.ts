import type { ServerAttendeeProfiles } from '~/data/reservations/attendee-profiles'
import { serviceSegments } from '~/platform/requests/service-segments'
import { choose } from '../core/lists'
import { pictureOf } from '../core/pictures'
import { defineService, type Call } from '../core/service'

export const service = defineService(serviceSegments.reservation, {
  operations: {
    /** The list has one item, the place that is asked about; start, end and keyword choose among its people. */
    'GET /resources/:resourceId/attendeeprofiles': (call) => {
      const { resourceId } = call.params
      const { startat: startAt = '', endat: endAt = '' } = call.query
      const profiles = profilesAt(resourceId, new Date(startAt), new Date(endAt), call)
      const place: ServerAttendeeProfiles = { resourceId, attendeeProfiles: choose(profiles, call) }
      return { items: [place], start: 0, limit: 1, size: 1 }
    },
  },
})

/** Those who have booked the place, or one in it, for some of the time. */
function profilesAt(placeId: string, startAt: Date, endAt: Date, { data, origin }: Call): Profile[] {
  const attendeeIds = data.reservations
    .all()
    .filter(({ resourceId, locationId }) => [resourceId, locationId].includes(placeId))
    .filter((reservation) => new Date(reservation.startAt) < endAt && startAt < new Date(reservation.endAt))
    .flatMap((reservation) => reservation.attendeeIds)
  return data.people
    .all()
    .filter(({ id }) => attendeeIds.includes(id))
    .map((person) => ({ id: person.id, name: person.displayName, avatar: pictureOf(person, { origin }) }))
}

type Profile = ServerAttendeeProfiles['attendeeProfiles'][number]
