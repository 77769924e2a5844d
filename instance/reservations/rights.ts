import type { Data } from '../core/data'
import type { Person } from '../core/person'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { hasRight } from '../core/rights'
import { administers, withLocationsAbove } from '../locations/location-tree'
import { isAmongPeople, namedFor } from '../places/named-people'
import { findResource, type Resource } from '../places/resource'
import type { Booking } from './booking'
import type { Concierge } from '../concierges/concierge'
import { reservationConfigurationOf } from './reservation-configuration'

/** What can be done with a booking, as concierges are allowed it. */
export type Right = 'Create' | 'Edit' | 'Cancel'

type Booked = Pick<Booking, 'organizerId' | 'resourceIds'>

/** People do as they like with their own bookings; others need to have been given the right. */
export const mayDo = (right: Right, booked: Booked, { data, me }: Pick<Call, 'data' | 'me'>): boolean =>
  actsFor(right, booked.organizerId, me, data) ||
  booked.resourceIds.every((id) => caresFor(right, findResource(id, data), me, data))

export function refuseOthers(right: Right, booked: Booked, call: Call): void {
  if (!mayDo(right, booked, call)) throw new Refusal(403)
}

/** Whether a booking is somebody’s own, or of somebody who has delegated theirs to them. */
export const booksFor = (organizerId: string | undefined, me: Person, data: Data): boolean =>
  organizerId === me.id || Boolean(data.delegates.find(organizerId)?.delegateeIds.includes(me.id))

function actsFor(right: Right, organizerId: string | undefined, me: Person, data: Data): boolean {
  if (booksFor(organizerId, me, data)) return true
  const { managerViewConfiguration: managers } = reservationConfigurationOf(me, data)
  const isAllowed = {
    Create: managers?.allowManagerCreateSubordinatesEvent,
    Edit: managers?.allowManagerEditSubordinatesEvent,
    Cancel: managers?.allowManagerDeleteSubordinatesEvent,
  }
  return Boolean(managers?.isEnabled && isAllowed[right] && data.people.find(organizerId)?.managerId === me.id)
}

/** Its administrators may do everything there, and concierges what they have been allowed. */
const caresFor = (right: Right, resource: Resource | undefined, me: Person, data: Data): boolean =>
  resource !== undefined &&
  (manages(me, resource, data) ||
    conciergesLike(me, data).some(
      ({ permissions, locationId }) => permissions.includes(right) && isIn(locationId, resource, data),
    ))

/**
 * Whether somebody may settle who books a place, and how: the administrators of its location and whoever is named for it.
 * Where it has people of its own only, nobody else does but the account's owners.
 */
export function manages(me: Person, resource: Resource, data: Data): boolean {
  const { people, isExplicit } = namedFor('management', resource, data)
  const isInCharge = isExplicit ? hasRight(me, '#') : administers(me, resource.locationId ?? resource.id, data)
  return isInCharge || isAmongPeople(people, me, data)
}

/** What somebody has been allowed as a concierge, in person or as one of a group. */
export const conciergesLike = (me: Person, data: Data): Concierge[] =>
  data.concierges.all().filter(({ targets }) => targets.some(({ id }) => isOneOf(id, me)))

const isOneOf = (id: string, { id: personId, groupIds }: Person) => id === personId || groupIds.includes(id)

/** Whether somebody is a concierge where it lies, whatever they may do there. */
export const isConciergeOf = (resource: Resource, { data, me }: Pick<Call, 'data' | 'me'>): boolean =>
  conciergesLike(me, data).some(({ locationId }) => isIn(locationId, resource, data))

const isIn = (locationId: string, resource: Resource, data: Data) =>
  withLocationsAbove(resource.locationId ?? resource.id, data).includes(locationId)
