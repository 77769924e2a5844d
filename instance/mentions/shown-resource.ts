import type { MentionResource } from '~/data/mentions/mention-api-service'
import { pictureOf } from '../core/pictures'
import type { Call } from '../core/service'
import { findFeed, isMember, kindOf, mayRead, roleIn, showFeed, type AnyFeed } from '../feeds/feeds'
import type { Post } from '../posts/post'
import { maySeePost, showPost } from '../posts/posts'
import type { Mention } from './stored-mention'

/** What a mention leads to, with all that a small card of it shows. */
export function showMentioned(
  { type, resourceId: id }: Pick<Mention, 'type' | 'resourceId'>,
  call: Call,
): MentionResource {
  const { data } = call
  if (type === 'user') {
    const person = data.people.find(id)
    return { id, type, currentUserHasAccess: true, isDeleted: !person, metadata: { name: person?.displayName } }
  }
  if (type === 'resource') {
    const metadata = describePlace(id, call)
    return { id, type, currentUserHasAccess: true, isDeleted: !metadata, metadata: metadata ?? {} }
  }
  if (type === 'feed') {
    const feed = findFeed(id, data)
    const hasAccess = !feed || mayRead(feed, call)
    const metadata = feed ? { subType: kindOf(feed), name: feed.name, ...(hasAccess && describeFeed(feed, call)) } : {}
    return { id, type, currentUserHasAccess: hasAccess, isDeleted: !feed, metadata }
  }
  const post = data.posts.find(id)
  // That something is gone or not out yet, everybody may know.
  const hasAccess = post?.status !== 'Published' || maySeePost(post, call)
  return {
    id,
    type,
    currentUserHasAccess: hasAccess,
    isDeleted: !post,
    metadata: post
      ? { publishStatus: post.status, title: post.title, ...(maySeePost(post, call) && describePost(post, call)) }
      : {},
  }
}

/** Buildings, rooms and desks. */
function describePlace(id: string, { data }: Call) {
  const building = data.locations.find(id)
  if (building) return { type: building.type, title: building.name }
  const place = data.places.find(id)
  return (
    place && {
      type: place.type,
      title: place.name,
      building: data.locations.find(place.locationId)?.name,
      floor: data.floors.find(place.floorId)?.name,
      capacity: place.capacity,
    }
  )
}

function describeFeed(feed: AnyFeed, call: Call) {
  const { iconColor, privacyMode, subscriptionStatus, subscriptionMode, ...shown } = showFeed(feed, call)
  return {
    iconColor,
    privacyType: privacyMode,
    subscriptionStatus: subscriptionMode === 'Mandatory' ? 'Mandatory' : subscriptionStatus,
    followers: shown.subscriberCount,
    members: shown.memberCount,
    posts: call.data.posts.all().filter(({ feedIds }) => feedIds.includes(feed.id)).length,
    membershipStatus: shown.membershipStatus,
    membershipRole: 'subType' in feed && isMember(feed, call.me.id) ? roleIn(feed, call.me.id) : undefined,
    banner: shown.banner,
  }
}

function describePost(post: Post, call: Call) {
  const { caption, publishedAt = '', authors = [], attachments, postSettings, cover } = showPost(post, call)
  const [author] = authors
  const person = call.data.people.find(author?.userId)
  const avatar = person && pictureOf(person, call)?.url
  return {
    subtitle: caption,
    publishedDate: new Date(publishedAt).toLocaleDateString('en-GB', {
      day: 'numeric',
      month: 'short',
      year: 'numeric',
    }),
    ...(author && { author: { name: author.displayName, ...(avatar && { avatar }) } }),
    cover: cover?.contentUrl,
    attachments,
    startAt: postSettings?.startAt,
    endAt: postSettings?.endAt,
    isAllDay: postSettings?.isAllDay,
    locations: postSettings?.locations,
  }
}
