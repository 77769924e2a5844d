/*
 * Answers requests about feeds: the lists of them, the people around them, and their
 * configuration, pins, tags and attachments. A handler for a single feed resolves it with
 * `findHere`, or with `toManage` where it changes the configuration or pins, and both throw a
 * refusal before anything is written. Lists are built in the shape that clients see and then paged
 * by the query. Tags and attachments both come through `postsFor`, so they reveal only posts that
 * the caller may see. Changes go to the tables in `call.data`.
 */
import type { FeedConfiguration, FeedConfigurationChanges } from '~/data/feeds/feed-configuration'
import type { PinSchedule } from '~/data/posts/post'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isOfSameAccount } from '../core/accounts'
import type { Data } from '../core/data'
import { choose, cursorPageOf, pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import type { Call, Operations } from '../core/service'
import { newRecord } from '../core/table'
import { peopleToInvite } from './community-audience'
import type { FeedTraits } from './feed'
import type { Post } from '../posts/post'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { keepEvent } from '../analytics/analytics-event'
import {
  countAudience,
  feedChoice,
  feedsFor,
  findFeed,
  followersOf,
  follows,
  isMandatory,
  isMember,
  isOfEverybody,
  mayPostIn,
  mayRead,
  moderatesFeed,
  roleIn,
  runsFeed,
  showFeed,
  type AnyFeed,
} from './feeds'
import { findPost, maySeePost, newestPosts, postChoice, showPost } from '../posts/posts'
import { countEach } from '../posts/reactions'
import { accountChoices, plainValue, settingsOf } from './settings'

export const feedOperations: Operations = {
  'GET /feeds': (call) => pageOfFeeds(call, feedsFor(call)),
  'GET /postablefeeds': (call) =>
    pageOfFeeds(
      call,
      feedsFor(call).filter((feed) => mayPostIn(feed, call)),
    ),
  'GET /users/:id/feeds': (call) => pageOfFeeds(call, feedsOf(call.params.id ?? '', call)),
  'GET /feeds/:id': (call) => {
    const feed = findHere(call)
    // Counting the audience goes through all people in the data, so it happens for a single feed
    // only; the lists do without it.
    return { ...showFeed(feed, call), additionalInfo: countAudience(feed, call.data) }
  },
  'POST /feeds/:id/views': (call) => {
    const { id } = findHere(call)
    keepEvent(call, { eventName: 'FeedView', feedId: id })
    // A channel's view leaves two events, one as a feed and one as a channel. Topics, communities
    // and channel groups leave only the first.
    if (call.data.channels.find(id))
      keepEvent(call, { eventName: AnalyticsEnum.ConnectEvent.ViewChannel, channelId: id })
  },

  'GET /feeds/:id/members': (call) => {
    const { status, ...query } = call.query
    const feed = findHere(call)
    // "Undefined" asks for people to invite instead of those who belong. Channels and groups have
    // no `memberIds`, so for them it falls through to `peopleIn`, which gives an empty list.
    const isAudience = status === 'Undefined' && 'memberIds' in feed
    return pageOfPeople({ ...call, query }, isAudience ? peopleToInvite(feed, call) : peopleIn(feed), 'Member')
  },
  'GET /feeds/:id/subscribers': (call) => pageOfPeople(call, followersOf(findHere(call), call.data), 'Subscriber'),
  'GET /feeds/:id/contributors': (call) => {
    const { id } = findHere(call)
    const inFeed = call.data.posts.all().filter(({ feedIds }) => feedIds.includes(id))
    // The set keeps somebody with five posts there from appearing five times.
    return pageOfPeople(call, [...new Set(inFeed.flatMap(({ authorIds }) => authorIds))], 'Contributor')
  },

  'GET /feeds/:id/configuration': (call): FeedConfiguration => showConfiguration(findHere(call), call.data),
  'PATCH /feeds/:id/configuration': (call) => {
    const feed = toManage(call)
    const { reaction, share, comment, subscriptionMode } = call.body<FeedConfigurationChanges>()
    // Only settings that were sent get a key here. An absent one must not appear as undefined, or
    // the merge below would wipe the stored value: sending `share` alone leaves `reaction` and
    // `comment` as they were.
    const changes = {
      ...(reaction && { reaction: plainValue(reaction) }),
      ...(share && { share: plainValue(share) }),
      ...(comment && { comment: plainValue(comment) }),
      ...(subscriptionMode && { subscriptionMode }),
    }
    const configuration = { ...feed.configuration, ...changes }
    tableOf(feed, call.data).change(feed.id, { configuration })
    return showConfiguration({ ...feed, configuration }, call.data)
  },

  'GET /feeds/:id/pins': (call) => {
    const { id } = findHere(call)
    return pageOf(
      call.data.pins.all().filter(({ feedId }) => feedId === id),
      call,
    )
  },
  'POST /feeds/:id/pins': (call) => {
    const { id: feedId } = toManage(call)
    const { postId, ...schedule } = call.body<PinSchedule>()
    findPost(postId, call)
    const earlier = findPin(call, postId)
    // A feed holds one pin per post. Pinning the same post again replaces the whole schedule,
    // while PATCH merges into it.
    if (earlier) return call.data.pins.change(earlier.id, { schedule })
    return call.data.pins.add({ ...newRecord(), feedId, postId, schedule })
  },
  'PATCH /feeds/:id/pins/:postId': (call) => {
    toManage(call)
    const pin = findPin(call, call.params.postId)
    if (!pin) throw new Refusal(404)
    // The path decides which pin is meant; a `postId` in the body is dropped so that it doesn't
    // end up in the schedule.
    const { postId: _, ...changes } = call.body<PinSchedule>()
    return call.data.pins.change(pin.id, { schedule: { ...pin.schedule, ...changes } })
  },
  'DELETE /feeds/:id/pins/:postId': (call) => {
    toManage(call)
    call.data.pins.remove(findPin(call, call.params.postId)?.id ?? '')
  },

  'GET /tags': (call) => pageOfTags(call),
  'GET /tags/me': (call) => pageOfTags(call, ({ authorIds }) => authorIds.includes(call.me.id)),
  'GET /tags/me/promoted': (call) => pageOfTags(call, ({ promotingSchedule }) => promotingSchedule?.isEnabled === true),
  'GET /feeds/me/tags': (call) => {
    const mine = feedsOf(call.me.id, call)
    return pageOfTags(call, ({ feedIds }) => mine.some(({ id }) => feedIds.includes(id)))
  },
  'GET /feeds/:id/tags/me': (call) => {
    const { id } = findHere(call)
    return pageOfTags(call, ({ feedIds }) => feedIds.includes(id))
  },

  'GET /feeds/:id/attachments': (call) => {
    const { id } = findHere(call)
    return pageOf(
      attachmentsIn(call, ({ feedIds }) => feedIds.includes(id)),
      call,
      attachmentChoice,
    )
  },
  'GET /attachments/me': (call) => pageOf(attachmentsIn(call), call, attachmentChoice),
  'GET /attachments/me/cursor': (call) => cursorPageOf(attachmentsIn(call), call, attachmentChoice, 'nextPageCursor'),
}

/** Where somebody belongs, or what they follow. */
function feedsOf(personId: string, call: Call): AnyFeed[] {
  const person = call.data.people.find(personId)
  // Starts from what the caller may know of, so asking about somebody else never shows feeds
  // hidden from the caller. Without a person in the directory, only membership counts.
  return feedsFor(call).filter((feed) => isMember(feed, personId) || (person && follows(person, feed, call.data)))
}

export function findHere(call: Call): AnyFeed {
  const feed = findFeed(call.params.id, call.data)
  // A feed of another account gets the same 404 as one that doesn't exist; 403 is kept for feeds
  // of the caller's own account.
  if (!feed || !isOfSameAccount(feed, call.me)) throw new Refusal(404)
  if (!mayRead(feed, call)) throw new Refusal(403)
  return feed
}

/** Also topics and communities, which are channels for those who mail and post what is new there. */
export function feedToRun(id: string, call: Pick<Call, 'data' | 'me'>, letter: 'r' | 'd' = 'd'): AnyFeed {
  const feed = findFeed(id, call.data)
  if (!feed || !isOfSameAccount(feed, call.me)) throw new Refusal(404)
  // The default letter demands the right to run the feed; "r" doesn't.
  if (letter === 'd' && !runsFeed(feed, call)) throw new Refusal(403)
  return feed
}

function toManage(call: Call): AnyFeed {
  const feed = findHere(call)
  // Being able to read the feed comes first, through `findHere`. Then either moderating it or
  // holding the write right on this very feed is enough.
  if (!moderatesFeed(feed, call) && !hasRight(call.me, `channels.channel.${feed.id}.rw`)) throw new Refusal(403)
  return feed
}

/**
 * Tells the three kinds apart by the fields that only they have, so the order of the tests matters
 * to the types. Through the result only the traits common to all three can be changed.
 */
export const tableOf = (feed: AnyFeed, data: Data): { change(id: string, changes: FeedTraits): unknown } =>
  'subType' in feed ? data.feeds : 'channelIds' in feed ? data.channelGroups : data.channels

function showConfiguration({ configuration = {} }: AnyFeed, data: Data): FeedConfiguration {
  // Clients take a missing one for "Mandatory".
  const { subscriptionMode = RAZEnums.SubscriptionMode.Optional } = configuration
  return { ...settingsOf(configuration, accountChoices(data)), subscriptionMode }
}

/** `feedsort` is what older clients call the order. */
const pageOfFeeds = (call: Call, feeds: AnyFeed[]) => {
  // `sort` wins where both are sent: `feedsort=a` alone becomes `sort=a`, but with `sort=b` beside
  // it, b counts.
  const { feedsort, ...query } = call.query
  const sort = query.sort ?? feedsort
  return pageOf(
    feeds.map((feed) => showFeed(feed, call)),
    { ...call, query: { ...query, ...(sort && { sort }) } },
    feedChoice,
  )
}

/** Topics have writers, and people for whom they are. */
function peopleIn(feed: AnyFeed): string[] {
  if (!('memberIds' in feed)) return []
  const readers = (feed.publishingTargets ?? []).filter(
    (target) => target.targetType === 'User' && !isOfEverybody(target),
  )
  // Target ids become strings first, or the set wouldn't recognise a number and its text as the
  // same person. Members a, b and readers b, c give a, b, c.
  return [...new Set([...feed.memberIds, ...readers.map(({ targetId }) => String(targetId))])]
}

function pageOfPeople(call: Call, ids: string[], usualRole: string) {
  const feed = findHere(call)
  const followers = followersOf(feed, call.data)
  // Ids without a person in the directory drop out, so the page can hold fewer people than `ids`.
  // Owners and moderators keep that role in each list: an owner who has posted shows as "Owner"
  // among the contributors, not as "Contributor".
  const people = ids.flatMap((id) => {
    const person = call.data.people.find(id)
    if (!person) return []
    const { displayName, email } = person
    return {
      id,
      displayName,
      email,
      role: 'memberIds' in feed && roleIn(feed, id) !== 'Member' ? roleIn(feed, id) : usualRole,
      membershipStatus: peopleIn(feed).includes(id) ? 'Joined' : 'Unjoined',
      subscriptionStatus: !followers.includes(id) ? 'NotSubscribed' : isMandatory(feed) ? 'Mandatory' : 'Subscribed',
      statusUpdatedAt: feed.updatedAt,
      user: { id, displayName },
    }
  })
  return pageOf(people, call, { search: ['displayName', 'email'] })
}

const findPin = ({ data, params }: Call, postId: string | undefined) =>
  data.pins.all().find((pin) => pin.feedId === params.id && pin.postId === postId)

/** The posts that somebody may see and that fit the other filters, as everywhere. */
const postsFor = (call: Call, query: Call['query'], isWanted: (post: Post) => boolean = () => true) => {
  // Filters run on the shown form of the posts, after the check of who may see them. The given
  // query replaces the caller's for choosing only; `showPost` still gets the original call.
  const wanted = newestPosts(call).filter((post) => isWanted(post) && maySeePost(post, call))
  return choose(
    wanted.map((post) => showPost(post, call)),
    { ...call, query },
    postChoice,
  )
}

/** What chooses the posts whose tags are listed. */
const tagFilters = new Set(['tags', 'posttypes', 'feedtypes', 'contentkeyword', 'ispromoted'])

/** The tags most used come first. */
function pageOfTags(call: Call, isWanted?: (post: Post) => boolean) {
  // The query serves two lists. Only these names narrow the posts, while the whole call pages the
  // tags below; otherwise a search among tags would also cut the posts that are counted.
  const query = Object.fromEntries(Object.entries(call.query).filter(([name]) => tagFilters.has(name)))
  // Posts tagged a, b and b give b with 2, then a with 1. Equal counts stay in the order in which
  // they were counted.
  const items = countEach(postsFor(call, query, isWanted).flatMap((post) => post.tags ?? []))
    .map(([name, count]) => ({ id: name, name, count }))
    .toSorted((one, two) => two.count - one.count)
  return pageOf(items, call)
}

const attachmentChoice = { search: ['contentName'] } as const

function attachmentsIn(call: Call, isWanted?: (post: Post) => boolean) {
  // `posttags` is passed on under the name that the post filters know. Other parameters don't
  // narrow the posts; they apply to the attachments when these are paged.
  const { posttags: tags } = call.query
  // The post's id is part of the attachment's, so the same content attached to two posts gives two
  // distinct entries.
  return postsFor(call, tags ? { tags } : {}, isWanted).flatMap((post) =>
    (post.attachments ?? []).map((attachment) => ({
      id: `${post.id} ${attachment.contentId}`,
      ...attachment,
      postId: post.id,
      authorId: post.createdByUserId,
      feeds: post.feeds,
    })),
  )
}
