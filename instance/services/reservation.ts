import type { ServerAttendeeProfiles } from '~/data/reservations/attendee-profiles'
import type { ServerReservationEvent, ServerResource } from '~/data/reservations/reservation'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { serviceSegments } from '~/platform/requests/service-segments'
import { isOfSameAccount } from '../core/accounts'
import { choose, cursorPageOf, pageOf } from '../core/lists'
import { pictureOf } from '../core/pictures'
import { defineService, type Call } from '../core/service'
import type { Place } from '../organisation/places'
import type { Reservation } from '../organisation/reservations'

const { ResourceStatus } = ReservationEnums

export const service = defineService(serviceSegments.reservation, {
  operations: {
    'GET /configurations/me': ({ data }) => data.reservationConfiguration,
    'GET /resources/reservable': (call) =>
      cursorPageOf([...buildingsFor(call), ...placesFor(call)], call, {}, 'nextPage'),
    'GET /users/me/buildings': (call) => pageOf(buildingsFor(call), call),
    'GET /users/me/events': (call) => {
      const { startat: startAt = '' } = call.query
      const events = eventsOf(call).filter(({ endAt }) => !startAt || new Date(endAt) > new Date(startAt))
      const soonestFirst = events.toSorted((one, two) => one.startAt.localeCompare(two.startAt))
      // What "startat" chooses is settled: as a field's value it would have to be the very same moment.
      return pageOf(soonestFirst, call, { search: ['title'], filters: { startAt: () => true } })
    },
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

export function buildingsFor({ data, me }: Call): ServerResource[] {
  return data.locations
    .all()
    .filter((location) => location.type === 'Building' && isOfSameAccount(location, me, data))
    .map(({ id, name, type, updatedAt }) => ({
      id,
      name,
      type,
      networkId: id,
      networkName: name,
      isReservable: true,
      reservableStatus: ResourceStatus.Available,
      updatedAt,
    }))
}

export const placesFor = (call: Call): ServerResource[] =>
  call.data.places
    .all()
    .filter((place) => isOfSameAccount(place, call.me, call.data))
    .map((place) => showPlace(place, call))

/** A place is taken when somebody has booked it for some of the time that is asked about. */
function showPlace(place: Place, { data, query }: Call): ServerResource {
  const { id, name, type, subType, locationId, floorName, capacity, description, updatedAt } = place
  const startAt = query.startat ? new Date(query.startat) : new Date()
  const endAt = query.endat ? new Date(query.endat) : startAt
  const isTaken = data.reservations
    .all()
    .some(
      (reservation) =>
        reservation.resourceId === id && new Date(reservation.startAt) < endAt && startAt < new Date(reservation.endAt),
    )
  return {
    id,
    name,
    description,
    type,
    subType,
    capacity,
    isReservable: true,
    reservableStatus: isTaken ? ResourceStatus.Unavailable : ResourceStatus.Available,
    networkId: locationId,
    networkName: data.locations.find(locationId)?.name,
    floorName,
    updatedAt,
  }
}

/** What somebody has booked, or comes to. */
export const eventsOf = (call: Call): ServerReservationEvent[] =>
  call.data.reservations
    .all()
    .filter(({ attendeeIds }) => attendeeIds.includes(call.me.id))
    .map((reservation) => showEvent(reservation, call))

function showEvent(reservation: Reservation, call: Call): ServerReservationEvent {
  const { id, resourceId, attendeeIds, startAt, endAt } = reservation
  const place = call.data.places.find(resourceId)
  const organizer = call.data.people.find(attendeeIds[0])
  return {
    id,
    reservationId: id,
    title: reservation.title ?? place?.name ?? 'Desk',
    startAt,
    endAt,
    isAllDay: false,
    status: 'Pending',
    ...(organizer && { organizer: { id: organizer.id, name: organizer.displayName } }),
    ...(place && { resource: showPlace(place, call) }),
  }
}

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
