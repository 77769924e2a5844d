import type { ContentKind } from '~/data/feeds/community'
import type { FeedAudience, ServerFeed } from '~/data/feeds/feed'
import type { TopicTarget } from '~/data/feeds/topic'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isOfSameAccount } from '../core/accounts'
import type { Data } from '../core/data'
import type { Choice } from '../core/lists'
import { pictureOf } from '../core/pictures'
import type { Person } from '../core/person'
import { hasRight } from '../core/rights'
import type { Call } from '../core/service'
import { everyId, type Channel, type ChannelGroup } from '../channels/channel'
import { isAmongTargets, isFoundBy, isSourceFor } from '../channels/reach'
import { permissionOn, type Letters } from '../channels/rights'
import type { Feed } from './feed'

/** Whatever carries posts. */
export type AnyFeed = Channel | ChannelGroup | Feed

export const findFeed = (id: string | undefined, data: Data): AnyFeed | undefined =>
  data.feeds.find(id) ?? data.channels.find(id) ?? data.channelGroups.find(id)

/** Those that somebody may know of. Nobody posts in a live channel. */
export function feedsFor(call: Call): AnyFeed[] {
  const { channels, feeds, channelGroups } = call.data
  const playlists = channels.all().filter(({ type }) => type === RAZEnums.ChannelType.Playlist)
  return [...playlists, ...feeds.all(), ...channelGroups.all()].filter(
    (feed) => isOfSameAccount(feed, call.me) && mayRead(feed, call),
  )
}

/** "Playlist" for a channel; the others are called what they are. */
export const kindOf = (feed: AnyFeed): 'Playlist' | 'ChannelGroup' | Feed['subType'] => {
  if ('subType' in feed) return feed.subType
  return 'channelIds' in feed ? 'ChannelGroup' : 'Playlist'
}

/**
 * What somebody may do with all that is written there. Whoever began a topic or a community may do everything, and its
 * moderators decide about posts.
 */
export function permissionIn(feed: AnyFeed, { me, data }: Pick<Call, 'me' | 'data'>): Letters | undefined {
  if ('memberIds' in feed && ownersOf(feed).includes(me.id)) return 'rwd'
  const letters = permissionOn(feed, me, data)
  if (letters !== 'rwd' && 'memberIds' in feed && feed.moderatorIds?.includes(me.id)) return 'rw'
  // Who edits a channel decides what it plays, and nothing about what others have posted there.
  return 'subType' in feed || letters === 'rwd' ? letters : undefined
}

/** They change and pin what others write there. */
export const runsFeed = (feed: AnyFeed, call: Pick<Call, 'me' | 'data'>): boolean =>
  permissionIn(feed, call)?.includes('d') === true

/** They decide about what members report there, and pin posts. */
export const moderatesFeed = (feed: AnyFeed, call: Pick<Call, 'me' | 'data'>): boolean =>
  runsFeed(feed, call) || (kindOf(feed) === 'Community' && permissionIn(feed, call)?.includes('w') === true)

/** Members write in a community, writers in a topic, publishers everywhere. */
export const mayPostIn = (feed: AnyFeed, call: Pick<Call, 'me' | 'data'>): boolean =>
  isMember(feed, call.me.id) ||
  hasRight(call.me, `channels.channel.${feed.id}.rw`) ||
  permissionIn(feed, call)?.includes('w') === true

/** Channels and their groups are for those whom they reach, and for whoever works with them or with one in the group. */
export function mayRead(feed: AnyFeed, call: Pick<Call, 'me' | 'data'>): boolean {
  const { me, data } = call
  if ('subType' in feed) return feed.privacyType === 'Public' || mayPostIn(feed, call) || isAmongReaders(feed, call)
  if (isFoundBy(feed, me, data) || permissionOn(feed, me, data)) return true
  return 'channelIds' in feed && feed.channelIds.some((id) => isReadableChannel(id, call))
}

export const isOfEverybody = ({ targetId, targetType }: TopicTarget): boolean =>
  targetType === 'User' && String(targetId) === everyId

/** Of a private topic. */
const isAmongReaders = ({ publishingTargets = [] }: Feed, { me, data }: Pick<Call, 'me' | 'data'>): boolean =>
  isAmongTargets(
    publishingTargets.map(({ targetId, targetType, name = '' }) => ({
      targetId: String(targetId),
      targetType: RAZEnums.ResourceType[targetType],
      name,
    })),
    me,
    data,
  )

function isReadableChannel(id: string, call: Pick<Call, 'me' | 'data'>): boolean {
  const channel = call.data.channels.find(id)
  return channel !== undefined && mayRead(channel, call)
}

/** Whether people may write such posts there: of any of these kinds. */
export const takes = ({ postTypes }: { postTypes?: readonly string[] }, kinds: readonly string[]): boolean =>
  !postTypes || kinds.some((kind) => postTypes.includes(kind))

export const ownersOf = ({ ownerIds, memberIds }: Feed): string[] => ownerIds ?? memberIds.slice(0, 1)

export function roleIn(feed: Feed, personId: string): 'Owner' | 'Moderator' | 'Member' {
  if (ownersOf(feed).includes(personId)) return 'Owner'
  return feed.moderatorIds?.includes(personId) ? 'Moderator' : 'Member'
}

export const isMember = (feed: AnyFeed, personId: string): boolean =>
  'memberIds' in feed && feed.memberIds.includes(personId)

/** A mandatory channel is followed by everybody whom it reaches. */
export const follows = (person: Person, feed: AnyFeed, data: Data): boolean =>
  feed.subscriberIds?.includes(person.id) === true ||
  (isMandatory(feed) && !('subType' in feed) && isOfSameAccount(person, feed) && isSourceFor(feed, person, data))

export const followersOf = (feed: AnyFeed, data: Data): string[] =>
  isMandatory(feed)
    ? data.people
        .all()
        .filter((person) => follows(person, feed, data))
        .map(({ id }) => id)
    : (feed.subscriberIds ?? [])

/** For how many people a feed is, and how many of them follow it. Who only looks after it isn't meant. */
export function countAudience(feed: AnyFeed | undefined, data: Data): FeedAudience {
  if (!feed) return { audienceCount: 0, subscriberCount: 0 }
  const isFor = (person: Person) =>
    'subType' in feed
      ? feed.privacyType === 'Public' || isMember(feed, person.id) || isAmongReaders(feed, { me: person, data })
      : isFoundBy(feed, person, data)
  const people = data.people.all().filter((person) => person.status === 'active' && isOfSameAccount(person, feed))
  return { audienceCount: people.filter(isFor).length, subscriberCount: followersOf(feed, data).length }
}

export const isMandatory = ({ configuration }: AnyFeed): boolean =>
  configuration?.subscriptionMode === RAZEnums.SubscriptionMode.Mandatory

/** In the language that was asked for, where it has texts in that. */
export function textsOf({ name, description, variations }: Feed, { query }: Call): Pick<Feed, 'name' | 'description'> {
  const language = query.preferredvariation?.toLowerCase()
  const text = variations?.find(({ languageKey }) => language?.startsWith(languageKey.toLowerCase()))
  return { name: text?.name || name, description: text?.description || description }
}

export function showFeed(feed: AnyFeed, call: Call): ServerFeed {
  const { id, configuration, updatedAt } = feed
  const { name } = 'subType' in feed ? textsOf(feed, call) : feed
  const { me } = call
  const postTypes = typesFor(feed, call)
  const followers = followersOf(feed, call.data)
  const published = listPublishedIn(feed, call.data)
  const last = published.toSorted().at(-1)
  const thumbnail = pictureOf(feed, call, 'image-mid')?.url
  const shared = {
    id,
    name,
    updatedAt,
    metadata: [{ key: 'totalitems', value: String(published.length) }],
    ...(last && { contentLastPublishedAt: last }),
    subscriberCount: followers.length,
    subscriptionStatus: follows(me, feed, call.data) ? ('Subscribed' as const) : ('NotSubscribed' as const),
    ...(postTypes && { postTypes }),
    ...(configuration?.subscriptionMode && { subscriptionMode: configuration.subscriptionMode }),
  }
  if ('channelIds' in feed) {
    const channelGroup = { id, name, ...(thumbnail && { backgroundURL: thumbnail }) }
    return { ...shared, type: 'ChannelGroup', channelGroup }
  }

  const sign = 'subType' in feed ? feed.thumbnailURL : undefined
  const look = {
    ...(feed.picture && { thumbnailResourceId: id, thumbnailURL: thumbnail }),
    ...(sign && { additionalInfo: { icon: { contentUrl: sign, contentFileName: sign.split('/').at(-1) } } }),
  }
  if (!('subType' in feed)) {
    const channel = { id, name, type: 1, subType: 'Playlist', ...look }
    return { ...shared, type: 'Channel', subType: 'Playlist', description: feed.caption, channelId: id, channel }
  }
  const { subType, iconColor, privacyType, memberIds } = feed
  const { description } = textsOf(feed, call)
  return {
    ...shared,
    type: 'Channel',
    subType,
    description,
    iconColor,
    customThumbnailResourceId: feed.customThumbnailResourceId,
    ...(thumbnail && { banner: { contentId: id, contentUrl: thumbnail } }),
    privacyMode: privacyType,
    channelId: id,
    channel: { id, name, type: subType, subType, privacyType, contentCount: published.length, ...look },
    ...(subType === 'Community' && {
      memberCount: memberIds.length + (feed.guestNames?.length ?? 0),
      membershipStatus: isMember(feed, me.id) ? 'Joined' : 'Unjoined',
    }),
  }
}

/** When its posts came out; in a group, those of all its channels. */
function listPublishedIn(feed: AnyFeed, { posts }: Data): string[] {
  const ids = 'channelIds' in feed ? feed.channelIds : [feed.id]
  return posts
    .all()
    .filter(({ feedIds, status }) => status === 'Published' && feedIds.some((id) => ids.includes(id)))
    .map(({ publishedAt }) => publishedAt)
}

export const isOfKind = ({ type = '', subType = '' }: { type?: string; subType?: string }, kinds: string[]): boolean =>
  kinds
    .map((kind) => kind.toLowerCase().replace(/^channel$/, 'playlist'))
    .some((kind) => [type, subType].some((word) => word.toLowerCase() === kind))

export const feedChoice: Choice<ServerFeed> = {
  search: ['name', 'description'],
  filters: {
    feedIds: ({ id }, ids) => ids.includes(id),
    feedTypes: isOfKind,
    // Everything that isn't a group is a kind of channel; some clients ask for the kinds themselves.
    type: ({ type, subType = '' }, types) =>
      types.some((wanted) => [type, subType].some((word) => wanted.toLowerCase() === word.toLowerCase())),
    isNotInAnyGroup: ({ id, type }, _, { data }) =>
      type === 'Channel' && !data.channelGroups.all().some(({ channelIds }) => channelIds.includes(id)),
    postTags: ({ id }, tags, { data }) =>
      data.posts.all().some((post) => post.feedIds.includes(id) && post.tags.some((tag) => tags.includes(tag))),
    postTypes: takes,
    categoryId: ({ id }, ids, { data }) => ids.includes(data.feeds.find(id)?.categoryId ?? ''),
    subscriptionStatuses: ({ subscriptionStatus = '' }, wanted) => wanted.includes(subscriptionStatus),
    isIncludeEmptyFeed: ({ contentLastPublishedAt }, [isWanted]) =>
      isWanted === 'true' || Boolean(contentLastPublishedAt),
    roles: ({ id }, roles, call) => !roles.includes('editor') || isEditedBy(id, call),
    // It says where the role comes from, and chooses nothing by itself.
    roleSource: () => true,
  },
}

/** "direct" leaves out what somebody edits only because they administer a location, or everything. */
function isEditedBy(id: string, call: Call): boolean {
  const feed = findFeed(id, call.data)
  if (!feed || !permissionIn(feed, call)?.includes('w')) return false
  const isOwn =
    ('memberIds' in feed && ownersOf(feed).includes(call.me.id)) || call.me.rights.some((right) => right.includes(id))
  return isOwn || call.query.rolesource !== 'direct'
}

/** Whether a community lets somebody write such posts. Where it has settled nothing, all members may. */
export function mayWrite(feed: AnyFeed, postType: string, call: Pick<Call, 'me' | 'data'>): boolean {
  if (!('subType' in feed)) return true
  const { minimumPermission } = feed.contentPermission?.[kindsOfContent[postType] ?? 'userPost'] ?? {}
  const role = runsFeed(feed, call) ? 'Owner' : roleIn(feed, call.me.id)
  if (minimumPermission === 'Disable') return false
  return minimumPermission === 'Owner' ? role === 'Owner' : minimumPermission !== 'Moderator' || role !== 'Member'
}

/** What somebody may write there. Nothing is said of a place that settles nothing. */
function typesFor(feed: AnyFeed, call: Call): AnyFeed['postTypes'] {
  const { postTypes } = feed
  if (!('subType' in feed && feed.contentPermission)) return postTypes
  return (postTypes ?? everyType).filter((type) => mayWrite(feed, type, call))
}

const everyType = Object.values(FeedEnums.PostType).filter((type) => type !== FeedEnums.PostType.Undefined)

const kindsOfContent: Readonly<Record<string, ContentKind>> = {
  Page: 'page',
  Story: 'story',
  Event: 'eventPost',
  Praise: 'praise',
  Poll: 'poll',
  Question: 'question',
}
