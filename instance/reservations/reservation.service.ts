import type { ServerAttendeeProfiles } from '~/data/reservations/attendee-profiles'
import type { ServerUserPermission } from '~/data/reservations/user-permission'
import { choose, cursorPageOf, pageOf } from '../core/lists'
import { pictureOf } from '../core/pictures'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { eventOperations } from './events'
import { buildingsFor, floorsFor, placesFor } from '../places/resources'
import { reservationConfiguration } from './reservation-configuration'

const resourcesFor = (call: Call) => [...buildingsFor(call), ...floorsFor(call), ...placesFor(call)]

export const service = defineService({
  operations: {
    ...eventOperations,
    'GET /configurations/me': ({ data }) => reservationConfiguration(data),
    'GET /concierge/userpermissions/me': (call) => pageOf(permissionsOf(call), call),
    'GET /resources': (call) =>
      pageOf(resourcesFor(call), call, { filters: { resourcesId: ({ id }, ids) => ids.includes(id) } }),
    'GET /resources/:id': (call) => {
      const resource = resourcesFor(call).find(({ id }) => id === call.params.id)
      if (!resource) throw new Refusal(404)
      return resource
    },
    'GET /resources/reservable': (call) =>
      cursorPageOf([...buildingsFor(call), ...placesFor(call)], call, {}, 'nextPage'),
    'GET /users/me/buildings': (call) =>
      pageOf(buildingsFor(call), call, { filters: { locationId: ({ id }, ids) => ids.includes(id) } }),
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

const permissionsOf = ({ data, me }: Call): ServerUserPermission[] =>
  data.concierges
    .all()
    .filter(({ personId }) => personId === me.id)
    .map(({ id, locationId }) => ({
      id,
      locationId,
      locationName: data.locations.find(locationId)?.name,
      role: 'Concierge',
      permissions: ['Create', 'Edit', 'Cancel'],
    }))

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
