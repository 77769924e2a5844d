/*
 * Gathers feeds, posts, people, places, apps and the caller's own bookings and visitors as items
 * of one common shape. findItems puts them in one list, narrows it by type and leaves keyword and
 * sorting to choose; findGroups then splits that result by kind. Each source picks what the caller
 * may see before it makes its items. A new source has to do the same, because later steps look
 * only at types and words.
 */
import type { ServerSearchItem, ServerSearchItemGroup } from '~/data/search/sent-item'
import { showAppLink } from '../app-links/applinks.service'
import { isOfSameAccount } from '../core/accounts'
import { choose, listOf } from '../core/lists'
import { pictureOf } from '../core/pictures'
import type { Call } from '../core/service'
import { feedsFor, kindOf, type AnyFeed } from '../feeds/feeds'
import { isFor } from '../people/targets'
import { visiblePosts } from '../posts/posts'
import { isReservable } from '../places/resource'
import { resourcesFor, showResource } from '../places/resources'
import { bookingsFor } from '../reservations/booking'
import { isCancelled } from '../reservations/life'
import { showEvent } from '../reservations/shown-events'
import { guestStatusOf, showVisitor } from '../visitors/shown-visits'
import { visitsIn } from '../visitors/visit'

/** What people find while they type: records by their names, and by what is said about them. */
export function findItems(call: Call): ServerSearchItem[] {
  // Types are compared in lower case, and an empty list means that all are wanted.
  const types = listOf(call.query.types).map((type) => type.toLowerCase())
  const isWanted = (type: string) => types.length === 0 || types.includes(type.toLowerCase())
  // Posts are gathered only if one of their three types is wanted. The other sources are read at
  // each call, and the filter below sorts out what wasn't asked for.
  const all = [
    ...feedItems(call),
    ...(isWanted('Post') || isWanted('Page') || isWanted('Story') ? postItems(call) : []),
    ...personItems(call),
    ...placeItems(call),
    ...bookingItems(call),
    ...visitItems(call),
    ...appItems(call),
  ]
  // Either the type or the subType may match. A channel with the subType "Topic" is found by
  // "topic" and by "channel", while "topic" leaves out the other channels.
  const wanted = all.filter(({ type, metadata = {} }) => isWanted(type) || isWanted(metadata.subType ?? type))
  const { keyword = '', sort = '' } = call.query
  // Only keyword and sort are handed on. The rest of the request's query, such as types and
  // limitpertype, is dealt with here and mustn't influence choose.
  return choose(wanted, { ...call, query: { keyword, sort } }, { search: (item) => `${item.name} ${wordsAbout(item)}` })
}

/** The same in groups. Topics and communities have their own, though each is a channel too. */
export function findGroups(call: Call): ServerSearchItemGroup[] {
  // A limit that is missing, zero or not a number becomes 5.
  const limit = Number(call.query.limitpertype) || 5
  const items = findItems(call)
  const keyOf = ({ type, metadata }: ServerSearchItem) => (type === 'Channel' ? (metadata?.subType ?? type) : type)
  // A Set keeps the order in which keys were added, so groups follow the first item of their kind
  // in the sorted result. The size counts the whole kind: of 12 places with a limit of 5, five are
  // sent and size is 12.
  return [...new Set(items.map(keyOf))].map((key) => {
    const ofKind = items.filter((item) => keyOf(item) === key)
    // The key may be a subType, so the type is read back from the first item. The key "Topic" goes
    // out as type 'Channel' with "Topic" in the metadata.
    const { type = key, metadata } = ofKind[0] ?? {}
    const subType = type === 'Channel' && metadata?.subType ? { metadata: { subType: metadata.subType } } : {}
    return { type, start: 0, limit, size: ofKind.length, items: ofKind.slice(0, limit), ...subType }
  })
}

/** The index has the descriptions of what can be booked and opened, and where bookings and visits are. */
function wordsAbout({ type, metadata = {} }: ServerSearchItem): string {
  // Items of other types are found by their names alone.
  if (!['App', 'ChannelGroup', 'Place', 'Reservation', 'Visitor'].includes(type)) return ''
  const { description = '', caption = '', notes = '' } = metadata as Record<string, unknown>
  return [description, caption, notes].filter((text) => typeof text === 'string').join(' ')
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
  if ('channelIds' in feed) return { createdAt, updatedAt, caption: feed.caption, channels: feed.channelIds }
  // These two checks also narrow the type: only a feed that has a subType and no channelIds gets
  // as far as the memberIds that are counted below.
  if (!('subType' in feed)) return { createdAt, description: feed.caption, subType: kindOf(feed) }
  const { subType, description, iconColor, memberIds, privacyType } = feed
  return { createdAt, subType, description, iconColor, privacyType, memberCount: memberIds.length }
}

/**
 * Pages and stories keep their own type and everything else is a 'Post'. The exact postType stays
 * in the metadata.
 */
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

/**
 * A hidden email leaves an empty user object, so the metadata has the same form for everybody.
 */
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
      thumbnailUrl: pictureOf(place, call)?.url,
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
      metadata: {
        ...event,
        description: resource?.name,
        resource,
        resources: event.resources?.flatMap(({ resource: place }) =>
          place
            ? {
                resourceId: place.id,
                resourceName: place.name,
                resourceType: place.type,
                resourceSubType: place.subType,
                resourceNetworkId: place.networkId,
              }
            : [],
        ),
      },
    }))

/** Everybody who still comes to somebody. */
const visitItems = (call: Call): ServerSearchItem[] =>
  visitsIn(call.data)
    .filter(({ hostId, endAt }) => hostId === call.me.id && Date.parse(endAt) > Date.now())
    .flatMap((visit) =>
      visit.guests.flatMap((guest) => {
        // Guests without a visitor record are left out. Each of the others is an item of its own
        // under the guest's id, so a visit with three guests gives three, and invitationEventId
        // leads back to the visit they share.
        const visitor = call.data.visitors.find(guest.visitorId)
        if (!visitor) return []
        const { fullName = '', visitorType } = showVisitor(visitor, call.data)
        return {
          resourceId: guest.id,
          name: fullName,
          type: 'Visitor',
          thumbnailUrl: pictureOf(visitor, call)?.url,
          metadata: {
            description: visit.title,
            notes: visit.notes,
            invitationHosts: [{ name: call.me.displayName }],
            invitationEventId: visit.id,
            invitationStartAt: visit.startAt,
            invitationEndAt: visit.endAt,
            invitationStartTimeZone: visit.startTimeZone,
            invitationIsAllDay: Boolean(visit.isAllDay),
            invitationPurpose: visit.purpose,
            visitorType,
            visitorStatus: guestStatusOf(guest, visit, call.data),
          },
        }
      }),
    )

/**
 * A link counts as enabled unless isEnabled is false, so a missing value is enough to show it.
 */
const appItems = (call: Call): ServerSearchItem[] =>
  call.data.appLinks
    .all()
    .filter((link) => isOfSameAccount(link, call.me) && link.isEnabled !== false)
    .filter(({ rules }) => isFor(rules?.[0]?.criterias, call.me, call.data))
    .map((link) => {
      const { url, openLinkIn, iconClass, description, category } = showAppLink(link, call)
      return {
        resourceId: link.id,
        name: link.name,
        type: 'App',
        thumbnailUrl: pictureOf(link, call)?.url,
        metadata: { url, openLinkIn, iconClass, description, category },
      }
    })
