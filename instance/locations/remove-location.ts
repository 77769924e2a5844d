/*
 * Removes a location once its belongings have gone to a receiver. The checks come before the first
 * move, so a refusal leaves things where they were.
 */
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { belongingsOf } from './belongings'
import { administers, withLocationsAbove } from './location-tree'

/** What still belongs to a location goes to another; without one, the location stays. */
export function removeLocation(call: Call<'/:id'>): void {
  const { data, me, params, query } = call
  const { id, name } = data.locations.get(params.id)
  if (!administers(me, id, data)) throw new Refusal(403)
  const belongings = belongingsOf(id, data)
  const receiverId = query.relocatenetworkid
  if (belongings.length > 0) {
    if (!receiverId) throw new Refusal(400, `${name} isn’t empty. Choose where its people and things go.`)
    // Otherwise the belongings would end up below what is about to vanish. Ropewalk's things can't
    // go to the net store, as Ropewalk is among the locations above it.
    if (withLocationsAbove(data.locations.get(receiverId).id, data).includes(id))
      throw new Refusal(400, `What belongs to ${name} can’t go to a location inside it.`)
    if (!administers(me, receiverId, data)) throw new Refusal(403)
    belongings.forEach(({ moveTo }) => moveTo(receiverId))
  }
  // Homepages don't move to the receiver. They go with their location.
  data.homepages
    .all()
    .filter(({ locationId }) => locationId === id)
    .forEach((homepage) => data.homepages.remove(homepage.id))
  data.locations.remove(id)
}
