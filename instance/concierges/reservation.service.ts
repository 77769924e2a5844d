/*
 * Answers concierges and managers about other people's bookings, and keeps their filters and
 * grants. The concierge routes start from the resources in the caller's care, the manager routes
 * from the caller's team and delegators. Both lists are worked out from the call on each request
 * and then handed to shared functions for paging and showing. A single event is looked up in the
 * same list as the page, so both follow one rule.
 */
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
import { conciergeGrants } from './grants'
import { pageOfOrderedItems } from './ordered-items'
import { savedFilters } from './saved-filter'

const conciergeFilters = savedFilters('conciergeFilters')
const managerFilters = savedFilters('managerFilters')

/** For those who care for other people's bookings: in their locations, or of their team. */
export const service = defineService({
  collections: {
    '/userpermissions': conciergeGrants,
    '/concierge/filters': conciergeFilters,
    '/managers/filters': managerFilters,
  },
  operations: {
    'POST /userpermissions/batchdelete': (call) => {
      const { userPermissionIds } = call.body<{ userPermissionIds: string[] }>()
      // The grants' own delete gets a bare list of ids as its body, so the call is copied with a
      // body function that returns the unwrapped list. User and data go along unchanged.
      return conciergeGrants.operations['DELETE /']?.({ ...call, body: <Body>() => userPermissionIds as Body })
    },
    'GET /concierge/filters/me': (call) => conciergeFilters.page(call),
    'GET /managers/me/filters': (call) => managerFilters.page(call),

    'GET /concierge/userpermissions/me': (call) => conciergeGrants.page(call, conciergesLike(call.me, call.data)),
    'GET /concierge/locations/me': (call) =>
      pageOfResources(locationsOf(call), call, (location) => ({
        ...showResource(location, call),
        parentId: location.holderId,
      })),
    'GET /concierge/resources/me': (call) => pageOfResources(resourcesOf(call), call),
    'GET /concierge/resources/reservable/me': (call) => searchWithoutCodes(call),
    'POST /concierge/resources/reservable/me': (call) => searchWithoutCodes(call),

    'GET /concierge/events/me': (call) => pageOfEvents(bookingsIn(call), call),
    'POST /concierge/events/me': (call) => pageOfEvents(bookingsIn(call).filter(isWanted(call)), call),
    'GET /concierge/events/:id': (call) => showIfAmong(bookingsIn(call), call),
    'POST /concierge/reports/service': (call) => pageOfOrderedItems(bookingsIn(call), call),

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

/** Also the regions and campuses above buildings, for which somebody may have the same rights. */
const locationsOf = (call: Call): Resource[] => resourcesOf(call).filter(({ id }) => call.data.locations.find(id))

const bookingsIn = (call: Call): Booking[] => {
  // One resource in the caller's care is enough, and a booking is taken once however many match:
  // with rooms A and B booked and care for B alone, it is in the list.
  const ids = new Set(resourcesOf(call).map(({ id }) => id))
  return call.data.bookings.all().filter(({ resourceIds }) => resourceIds.some((id) => ids.has(id)))
}

/** One of the checkpoints is enough: rooms with the same menu have a rule each for it. */
function isWanted({ body, data }: Call): (booking: Booking) => boolean {
  // Without rules, or with an empty list, every booking passes, whereas the report on ordered
  // items has no lines then. The body is read once, and the returned function runs for each
  // booking.
  const { resourceCheckpointRules = [] } = body<{ resourceCheckpointRules?: SentCheckpointFilter[] }>()
  return (booking) =>
    resourceCheckpointRules.length === 0 || resourceCheckpointRules.some((filter) => fits(booking, filter, data))
}

/**
 * Direct reports only: the people of a manager further down are not followed.
 */
const teamOf = ({ data, me }: Call) => data.people.all().filter(({ managerId }) => managerId === me.id)

/** Whoever books for a colleague sees what that one has, like a manager. */
const bookingsOfTeam = (call: Call): Booking[] => {
  // The id of a record in delegates serves as the id of the person whose bookings are read.
  // Someone can be both in the team and a delegator, so the Set drops bookings that come up twice;
  // it compares objects, not ids.
  const delegators = call.data.delegates.all().filter(({ delegateeIds }) => delegateeIds.includes(call.me.id))
  return [...new Set([...teamOf(call), ...delegators].flatMap(({ id }) => bookingsFor(id, call.data)))]
}

/** One in the care of somebody. */
function showIfAmong(bookings: Booking[], call: Call) {
  // The comparison is by identity, so the booking found must be the very object in the list. A
  // copy of it would be refused with 403.
  const booking = findBooking(call)
  if (!bookings.includes(booking)) throw new Refusal(403)
  return showEvent(booking, call)
}
