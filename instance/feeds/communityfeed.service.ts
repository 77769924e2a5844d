import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { findHere } from './feed-operations'
import type { Feed } from './feed'

/** Who belongs to a community. */
export const service = defineService({
  operations: {
    'POST /communities/:id/join': (call) => {
      const { id, memberIds } = findCommunity(call)
      if (!memberIds.includes(call.me.id)) call.data.feeds.change(id, { memberIds: [...memberIds, call.me.id] })
    },
    'POST /communities/:id/unjoin': (call) => {
      const { id, memberIds, membershipMode } = findCommunity(call)
      if (membershipMode === 'Mandatory' || memberIds[0] === call.me.id) throw new Refusal(403)
      call.data.feeds.change(id, { memberIds: memberIds.filter((memberId) => memberId !== call.me.id) })
    },
  },
})

function findCommunity(call: Call<'/:id'>): Feed {
  const feed = findHere(call)
  if (!('subType' in feed) || feed.subType !== 'Community') throw new Refusal(404)
  return feed
}
