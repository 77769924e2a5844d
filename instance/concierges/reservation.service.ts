import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { showUser } from '../people/users'
import type { Resource } from '../places/resource'
import { resourcesFor, showResource } from '../places/resources'
import { type Booking, bookingsFor } from '../reservations/booking'
import { findBooking, pageOfEvents } from '../reservations/events'
import { pageOfResources } from '../reservations/resource-operations'
import { conciergesLike, isConciergeOf } from '../reservations/rights'
import { readWish, searchPlaces } from '../reservations/search'
import { showEvent } from '../reservations/shown-events'
import { fits, type SentCheckpointFilter } from './checkpoint-filter'
import { grants } from './grants'
import { savedFilters } from './saved-filter'

const conciergeFilters = savedFilters('conciergeFilters')
const managerFilters = savedFilters('managerFilters')

/** For those who care for other people's bookings: in their locations, or of their team. */
export const service = defineService({
  collections: {
    '/userpermissions': grants,
    '/concierge/filters': conciergeFilters,
    '/managers/filters': managerFilters,
  },
  operations: {
    'POST /userpermissions/batchdelete': (call) => {
      const { userPermissionIds } = call.body<{ userPermissionIds: string[] }>()
      return grants.operations['DELETE /']?.({ ...call, body: <Body>() => userPermissionIds as Body })
    },
    'GET /concierge/filters/me': (call) => conciergeFilters.page(call),
    'GET /managers/me/filters': (call) => managerFilters.page(call),

    'GET /concierge/userpermissions/me': (call) => grants.page(call, conciergesLike(call.me, call.data)),
    'GET /concierge/locations/me': (call) =>
      pageOfResources(buildingsOf(call), call, (building) => ({
        ...showResource(building, call),
        parentId: building.holderId,
      })),
    'GET /concierge/resources/me': (call) => pageOfResources(resourcesOf(call), call),
    'GET /concierge/resources/reservable/me': (call) => searchWithoutCodes(call),
    'POST /concierge/resources/reservable/me': (call) => searchWithoutCodes(call),

    'GET /concierge/events/me': (call) => pageOfEvents(bookingsIn(call), call),
    'POST /concierge/events/me': (call) => pageOfEvents(bookingsIn(call).filter(isWanted(call)), call),
    'GET /concierge/events/:id': (call) => showIfAmong(bookingsIn(call), call),
    /** What people have ordered with their bookings stands in the checkpoints. */
    'POST /concierge/reports/service': (call) => pageOfEvents(bookingsIn(call).filter(isWanted(call)), call),

    'GET /managers/me/users': (call) =>
      pageOf(teamOf(call), call, { search: ['displayName'] }, (person) => ({
        id: person.id,
        name: person.displayName,
        user: showUser(person, call),
      })),
    'GET /managers/me/events': (call) => pageOfEvents(bookingsOfTeam(call), call),
    'GET /managers/me/events/search': (call) => pageOfEvents(bookingsOfTeam(call), call),
    'GET /managers/me/events/:id': (call) => showIfAmong(bookingsOfTeam(call), call),
  },
})

/** Whoever looks after a place needs no code there. */
const searchWithoutCodes = (call: Call) =>
  searchPlaces(call, resourcesOf(call), { ...readWish(call), action: undefined })

const resourcesOf = (call: Call): Resource[] => resourcesFor(call).filter((resource) => isConciergeOf(resource, call))

const buildingsOf = (call: Call): Resource[] =>
  resourcesOf(call).filter(({ type }) => type === ReservationEnums.ResourceType.Building)

const bookingsIn = (call: Call): Booking[] => {
  const ids = new Set(resourcesOf(call).map(({ id }) => id))
  return call.data.bookings.all().filter(({ resourceIds }) => resourceIds.some((id) => ids.has(id)))
}

function isWanted({ body, data }: Call): (booking: Booking) => boolean {
  const { resourceCheckpointRules = [] } = body<{ resourceCheckpointRules?: SentCheckpointFilter[] }>()
  return (booking) => resourceCheckpointRules.every((filter) => fits(booking, filter, data))
}

const teamOf = ({ data, me }: Call) => data.people.all().filter(({ managerId }) => managerId === me.id)

const bookingsOfTeam = (call: Call): Booking[] => [
  ...new Set(teamOf(call).flatMap(({ id }) => bookingsFor(id, call.data))),
]

/** One in the care of somebody. */
function showIfAmong(bookings: Booking[], call: Call) {
  const booking = findBooking(call)
  if (!bookings.includes(booking)) throw new Refusal(403)
  return showEvent(booking, call)
}
