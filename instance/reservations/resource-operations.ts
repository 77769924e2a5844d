/*
 * Answers questions about places: lists, single ones, what can be booked, and which facilities and
 * types there are. Most routes start from the places the caller may be shown, narrow them, and end
 * in a shared function that sorts and pages. That function and the lookup by id also serve other
 * modules of reservations.
 */
import type { ReservableType } from '~/data/reservations/places/resource'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isOfSameAccount } from '../core/accounts'
import { groupBy } from '../core/derive'
import { fold } from '../core/fold'
import { choose, cursorPageOf, onlyPageOf, pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { findResource, isReservable, type Resource } from '../places/resource'
import { resourcesFor, showResource } from '../places/resources'
import { choiceOfPlaces, inHierarchy } from '../places/search'
import { searchPlaces } from './search'

const { Building } = ReservationEnums.ResourceType

export const resourceOperations: Operations = {
  'GET /resources': (call) => pageOfResources(resourcesFor(call), call),
  'POST /resources/search': (call) => pageOfResources(resourcesFor(call), call),
  'GET /resources/:id': (call) => showResource(findAny(call), call),
  'GET /networks/:id': (call) => showResource(findAny(call), call),
  'GET /users/me/buildings': (call) =>
    pageOfResources(
      resourcesFor(call).filter(({ type }) => type === Building),
      call,
    ),

  'GET /resources/reservable': (call) => searchPlaces(call),
  'POST /resources/reservable': (call) => searchPlaces(call),

  'GET /resources/facilities': (call) => pageOfFacilities(resourcesFor(call), call),
  'GET /resources/reservable/facilities': (call) => pageOfFacilities(reservableOnes(call), call),
  /** The kinds of places that can be booked there. */
  'GET /resources/reservable/types': (call) => {
    const subTypes = groupBy(reservableOnes(call), ({ type }) => [type])
    // Each type has its kinds once, in the order they were found. A place without a kind adds an
    // empty list, which flatMap drops, though its type is still listed.
    const types = [...subTypes].map(([type, places]): ReservableType => ({
      type,
      subTypes: [...new Set(places.flatMap(({ subType }) => subType || []))],
    }))
    return pageOf(types, onlyPageOf(call))
  },
}

/**
 * Narrows by the query before types or facilities are gathered, so these describe only the places
 * that match.
 */
const reservableOnes = (call: Call) => choose(resourcesFor(call).filter(isReservable), call, choiceOfPlaces(call))

/** What the places offer, each once. */
function pageOfFacilities(places: Resource[], call: Call) {
  const facilities = places.flatMap((place) => place.facilities ?? [])
  // Facilities are the same when their folded types are. The first one settles the position, the
  // last one the wording, because setting a known key in a Map keeps its place. A missing name
  // falls back to the type.
  const known = new Map(facilities.map(({ type = '', name = type }) => [fold(type), { id: type, type, name }]))
  return cursorPageOf([...known.values()], onlyPageOf(call, ['keyword', 'sort']), {}, 'nextPage')
}

export function pageOfResources(resources: Resource[], call: Call, show: typeof showResource = showResource) {
  const isByHierarchy = call.query.sort?.toLowerCase() === 'locationnamehierarchy'
  // Sorting by hierarchy needs the whole list, so it happens before a page is cut out.
  const inOrder = isByHierarchy ? inHierarchy(resources, call.data) : resources
  return pageOf(inOrder, call, choiceOfPlaces(call), (resource) => show(resource, call))
}

/**
 * A place of another account gets the same 404 as one that doesn't exist, so the answer doesn't
 * give away that it is there.
 */
export function findAny({ data, me, params }: Call): Resource {
  const resource = findResource(params.id, data)
  if (!resource || !isOfSameAccount(resource, me)) throw new Refusal(404)
  return resource
}
