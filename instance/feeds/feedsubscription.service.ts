import { defineService, type Call } from '../core/service'
import { findHere, tableOf } from './feed-operations'

/** Who follows what. */
export const service = defineService({
  operations: {
    'POST /subscriptions/subscribe': (call) => keepSubscription(call, true),
    'POST /subscriptions/unsubscribe': (call) => keepSubscription(call, false),
  },
})

function keepSubscription(call: Call, isFollowing: boolean): void {
  const { feedId: id } = call.body<{ feedId: string }>()
  const feed = findHere({ ...call, params: { id } })
  const others = (feed.subscriberIds ?? []).filter((personId) => personId !== call.me.id)
  tableOf(feed, call.data).change(id, { subscriberIds: isFollowing ? [...others, call.me.id] : others })
}
