import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { pageOf } from '../core/lists'
import { findHere } from './feed-operations'
import { showFeed } from './feeds'
import { accountChoices, settingsOf } from './settings'
import type { Feed } from './feed'

/** Who belongs to a community. */
export const service = defineService({
  operations: {
    'GET /communities/:id': (call) => showCommunity(findCommunity(call), call),
    'GET /communities/:id/members': (call) => {
      const { memberIds, updatedAt } = findCommunity(call)
      const members = memberIds.flatMap((userId) => {
        const person = call.data.people.find(userId)
        if (!person) return []
        const { displayName: name, email } = person
        return { id: userId, userId, name, email, status: 'Joined', statusUpdatedAt: updatedAt }
      })
      return pageOf(members, call, { search: ['name', 'email'] })
    },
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

function showCommunity(community: Feed, call: Call) {
  const { privacyType, membershipMode, membershipRole, membershipStatus } = showFeed(community, call)
  const { id, name, description, configuration } = community
  return {
    id,
    name,
    description,
    privacyType,
    membershipMode,
    membershipRole,
    membershipStatus,
    configuration: settingsOf(configuration, accountChoices(call.data)),
  }
}

function findCommunity(call: Call<'/:id'>): Feed {
  const feed = findHere(call)
  if (!('subType' in feed) || feed.subType !== 'Community') throw new Refusal(404)
  return feed
}
