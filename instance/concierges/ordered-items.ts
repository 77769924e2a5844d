/*
 * Turns bookings into a page of lines for what was ordered with them. The call's choice of events
 * narrows the bookings, the rule ids in the body narrow their checkpoints, and the order behind a
 * checkpoint gives a line for each of its items. The lines are sorted by start before the page is
 * cut.
 */
import type { OrderedItem } from '~/data/reservations/people/concierge-client'
import type { Call } from '../core/service'
import { choose, onlyPageOf, pageOf } from '../core/lists'
import { findResource } from '../places/resource'
import type { Booking } from '../reservations/booking'
import { checkpointsOf } from '../reservations/checkpoint'
import { choiceOfEvents } from '../reservations/events'
import { titleOf } from '../reservations/shown-events'
import type { SentCheckpointFilter } from './checkpoint-filter'

/** What has been ordered with these bookings: a line for each thing from the menus that are asked for. */
export function pageOfOrderedItems(bookings: Booking[], call: Call) {
  const { data, body } = call
  const { resourceCheckpointRules = [] } = body<{ resourceCheckpointRules?: SentCheckpointFilter[] }>()
  const ruleIds = resourceCheckpointRules.map(({ resourceCheckpointId }) => resourceCheckpointId)
  // A body without rules leaves ruleIds empty, so no checkpoint matches and there are no lines. A
  // checkpoint whose order isn't found adds none either.
  const items = choose(bookings, call, choiceOfEvents(call)).flatMap((booking) =>
    checkpointsOf(booking, data)
      .filter(({ rule }) => ruleIds.includes(rule.id))
      .flatMap(({ orderId, resourceId }) =>
        (data.serviceOrders.find(orderId)?.items ?? []).map(({ name = '', amount, instructions }): OrderedItem => ({
          startAt: booking.startAt,
          title: titleOf(booking, data),
          resource: findResource(resourceId, data)?.name,
          organizer: data.people.find(booking.organizerId)?.displayName,
          item: name,
          quantity: amount,
          note: instructions,
        })),
      ),
  )
  return pageOf(
    items.toSorted((one, other) => one.startAt.localeCompare(other.startAt)),
    onlyPageOf(call),
  )
}
