import type { ServerSearchItem, ServerSearchItemGroup } from '~/data/search/sent-item'
import { isOfSameAccount } from '../core/accounts'
import { choose, listOf } from '../core/lists'
import { pictureOf } from '../core/pictures'
import type { Call } from '../core/service'
import { feedsFor, kindOf, type AnyFeed } from '../feeds/feeds'
import { visiblePosts } from '../posts/posts'
import { isReservable } from '../places/resource'
import { resourcesFor, showResource } from '../places/resources'
import { bookingsFor } from '../reservations/booking'
import { isCancelled } from '../reservations/life'
import { showEvent } from '../reservations/shown-events'

/** What people find while they type: records by their names. */
export function findItems(call: Call): ServerSearchItem[] {
  const types = listOf(call.query.types).map((type) => type.toLowerCase())
  const all = [...feedItems(call), ...postItems(call), ...personItems(call), ...placeItems(call), ...bookingItems(call)]
  const wanted = all.filter(
    ({ type, metadata = {} }) =>
      types.length === 0 || [type, metadata.subType ?? ''].some((kind) => types.includes(kind.toLowerCase())),
  )
  const { keyword = '', sort = '' } = call.query
  return choose(wanted, { ...call, query: { keyword, sort } })
}

/** The same in groups. Topics and communities have their own, though each is a channel too. */
export function findGroups(call: Call): ServerSearchItemGroup[] {
  const limit = Number(call.query.limitpertype) || 5
  const items = findItems(call)
  const keyOf = ({ type, metadata }: ServerSearchItem) => (type === 'Channel' ? (metadata?.subType ?? type) : type)
  return [...new Set(items.map(keyOf))].map((key) => {
    const ofKind = items.filter((item) => keyOf(item) === key)
    const { type = key, metadata } = ofKind[0] ?? {}
    const subType = type === 'Channel' && metadata?.subType ? { metadata: { subType: metadata.subType } } : {}
    return { type, start: 0, limit, size: ofKind.length, items: ofKind.slice(0, limit), ...subType }
  })
}

const feedItems = (call: Call): ServerSearchItem[] =>
  feedsFor(call).map((feed) => ({
    resourceId: feed.id,
    name: feed.name,
    type: 'channelIds' in feed ? 'ChannelGroup' : 'Channel',
    thumbnailUrl: pictureOf(feed, call)?.url,
    metadata: detailsOf(feed),
  }))

function detailsOf(feed: AnyFeed) {
  const { createdAt, updatedAt } = feed
  if ('channelIds' in feed) return { createdAt, updatedAt, channels: feed.channelIds }
  if (!('subType' in feed)) return { createdAt, description: feed.caption, subType: kindOf(feed) }
  const { subType, description, iconColor, memberIds, privacyType } = feed
  return { createdAt, subType, description, iconColor, privacyType, memberCount: memberIds.length }
}

const postItems = (call: Call): ServerSearchItem[] =>
  visiblePosts(call).map(
    ({ id, title = '', caption, postType, postSettings, authors, createdAt, updatedAt, cover }) => ({
      resourceId: id,
      name: title,
      type: postType === 'Page' || postType === 'Story' ? postType : 'Post',
      thumbnailUrl: cover?.contentThumbnailUrl,
      metadata: { caption, postType, postSettings, createdBy: authors?.[0]?.displayName, createdAt, updatedAt },
    }),
  )

const personItems = (call: Call): ServerSearchItem[] =>
  call.data.people
    .all()
    .filter((person) => person.status === 'active' && isOfSameAccount(person, call.me))
    .map((person) => ({
      resourceId: person.id,
      name: person.displayName,
      type: 'People',
      thumbnailUrl: pictureOf(person, call)?.url,
      metadata: { user: person.hidden.includes('email') ? {} : { email: person.email } },
    }))

const placeItems = (call: Call): ServerSearchItem[] =>
  resourcesFor(call)
    .filter(isReservable)
    .map((place) => ({
      resourceId: place.id,
      name: place.name,
      type: 'Place',
      metadata: showResource(place, call),
    }))

/** A booking goes by the id of its event. */
const bookingItems = (call: Call): ServerSearchItem[] =>
  bookingsFor(call.me.id, call.data)
    .filter((booking) => Date.parse(booking.endAt) > Date.now() && !isCancelled(booking, call.data))
    .map((booking) => showEvent(booking, call))
    .map(({ resource, ...event }) => ({
      resourceId: event.id,
      name: event.title,
      type: 'Reservation',
      metadata: { ...event, resource, resources: [] },
    }))
