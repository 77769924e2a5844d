/*
 * Handles requests to keep places for the sender and to give them up. Keeping runs in a fixed
 * order: sort out the places, look for one that is taken, drop the sender's earlier locks, add new
 * ones. The check comes before the first write, so a refusal that throws leaves the earlier locks
 * as they were.
 */
import type { LockRequest } from '~/data/reservations/bookings/reservation-request'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Call, Operations } from '../core/service'
import { newRecord } from '../core/table'
import { getResource, type Resource } from '../places/resource'
import { rulesInForce } from '../places/rules'
import { availabilityOf, refuseTaken } from './availability'
import { bookingsFor } from './booking'
import { unlock } from './lock'

/** People keep places while they fill in the form. */
export const lockOperations: Operations = {
  /** All of them or none, in place of the times for which the person had them. Their own bookings aren’t in the way. */
  'POST /locks/resources': (call) => {
    const { data, me } = call
    const { resourceIds, from, to } = call.body<LockRequest>()
    // Places without the rule drop out silently: they get no lock and cause no refusal.
    const places = resourceIds.map((id) => getResource(id, data)).filter((place) => canBeLocked(place, call))
    const when = { startAt: from, endAt: to }
    const excludedIds = bookingsFor(me.id, data).map(({ id }) => id)
    const taken = places.find((place) => availabilityOf(place, { when, person: me, excludedIds }, data).isTaken)
    if (taken) refuseTaken(taken, when, data)
    // Goes by the ids as sent, whatever times the old locks had, so a changed time leaves no
    // second lock behind.
    unlock(resourceIds, me.id, data)
    for (const { id } of places) {
      // Locks hold milliseconds, while the request and the check above use text.
      const span = { from: Date.parse(from), to: Date.parse(to) }
      data.locks.add({ ...newRecord(), resourceId: id, personId: me.id, ...span })
    }
  },
  'DELETE /locks/resources': (call) => {
    unlock(call.body<Pick<LockRequest, 'resourceIds'>>().resourceIds, call.me.id, call.data)
  },
}

const canBeLocked = (place: Resource, { data, me }: Call) =>
  rulesInForce(place, me, data).some(({ type }) => type === ReservationEnums.ConstraintRule.LockResourceWhileReserving)
