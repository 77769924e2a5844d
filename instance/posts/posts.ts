import type { EventAttendee, AttendeeStatus, PostAttachment, ServerPost, SocialSettings } from '~/data/posts/post'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { SummarySource } from '~/platform/enums/summary-enums'
import type { ListPage } from '~/platform/requests/list-page'
import type { FormattedText, RichTextContent } from '~/platform/texts/rich-text'
import type { Letters } from '../channels/rights'
import { isOfSameAccount } from '../core/accounts'
import { collection } from '../core/collection'
import type { Data } from '../core/data'
import type { Choice } from '../core/lists'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import type { Call } from '../core/service'
import { articleIdOf, type Post } from './post'
import { showRooms } from './event-rooms'
import { isOut, outSince, statusOf } from './publication'
import {
  findFeed,
  follows,
  isMember,
  isOfKind,
  kindOf,
  mayPostIn,
  mayWrite,
  mayRead,
  permissionIn,
  moderatesFeed,
  takes,
  type AnyFeed,
} from '../feeds/feeds'
import { accountChoices, settingsOf } from '../feeds/settings'
import { addressOf } from '../library/content-address'
import { summariseReactions } from './reactions'

export const postChoice: Choice<ServerPost> = {
  search: ['title', 'caption', 'article'],
  filters: {
    feedIds: isIn,
    channelIds: isIn,
    channelGroupIds: isIn,
    feedTypes: ({ feeds = [] }, kinds) => feeds.some((feed) => isOfKind(feed, kinds)),
    subscriptionStatus: ({ feeds = [] }, statuses, call) =>
      feeds.some(({ id }) => isFollowed(id, call)) === statuses.includes('Subscribed'),
    membershipStatus: ({ feeds = [] }, statuses, { data, me }) =>
      feeds.some(({ id }) => isMemberOf(id, me.id, data)) === statuses.includes('Joined'),
    authorIds: ({ authors = [] }, ids) => authors.some(({ userId }) => ids.includes(userId)),
    attachmentEmbedTypes: ({ attachments = [] }, types) =>
      attachments.some(({ embedType = '' }) => types.includes(embedType)),
    type: ({ postType }, types) => types.some((type) => type.toLowerCase() === postType.toLowerCase()),
    isPinned: ({ id }, [value], call) => isPinned(id, call) === (value === 'true'),
    contentKeyword: ({ title = '' }, [word = '']) => title.toLowerCase().includes(word.toLowerCase()),
  },
}

function isMemberOf(feedId: string | undefined, personId: string, data: Data): boolean {
  const feed = findFeed(feedId, data)
  return feed !== undefined && isMember(feed, personId)
}

function isFollowed(feedId: string | undefined, { data, me }: Call): boolean {
  const feed = findFeed(feedId, data)
  return feed !== undefined && follows(me, feed, data)
}

/** In one of the feeds whose posts are listed. */
const isPinned = (postId: string, { data, query }: Call): boolean =>
  data.pins.all().some((pin) => {
    const isOver = Boolean(pin.schedule.endAt && pin.schedule.endAt < new Date().toISOString())
    return pin.postId === postId && !isOver && (!query.feedids || query.feedids.includes(pin.feedId))
  })

/** One pool for all services: what one of them changes, all others show. */
export const posts = collection('posts', { show: showPost, maySee: isNewsFor, ...postChoice })

/** The newest first, unless another order is asked for. */
export const newestPosts = ({ data }: Call): Post[] =>
  data.posts.all().toSorted((one, two) => outSince(two).localeCompare(outSince(one)))

/** All that is news for somebody, the newest first. */
export const visiblePosts = (call: Call): ServerPost[] =>
  newestPosts(call)
    .filter((post) => isNewsFor(post, call))
    .map((post) => showPost(post, call))

/** A post that somebody may see; otherwise there is none. One that was merged into another is there in its language. */
export function findPost(id: string | undefined, call: Call): Post {
  const { posts: table } = call.data
  const post = table.find(id) ?? table.all().find(({ variations }) => variations.some((text) => text.id === id))
  if (!post || !maySeePost(post, call)) throw new Refusal(404)
  return post
}

/** Authors do everything with what they wrote, and others what they may do in one of its feeds. */
export function permissionOf({ authorIds, feedIds }: Post, call: Pick<Call, 'me' | 'data'>): Letters {
  const own = authorIds.includes(call.me.id) ? 'rwd' : 'r'
  const letters = [own, ...feedsOf(feedIds, call.data).map((feed) => permissionIn(feed, call))]
  return (['rwd', 'rw'] as const).find((wanted) => letters.includes(wanted)) ?? 'r'
}

export const mayChange = (post: Post, call: Pick<Call, 'me' | 'data'>): boolean =>
  permissionOf(post, call).includes('w')

/** Whether it is among the news of people. */
export function isNewsFor(post: Post, call: Pick<Call, 'me' | 'data'>): boolean {
  const feeds = feedsOf(post.feedIds, call.data)
  const isThere = isOfSameAccount(post, call.me) && isOut(post)
  return isThere && (feeds.length === 0 || feeds.some((feed) => mayRead(feed, call)))
}

/** Also what isn't out yet, for those who write it. Only moderators read what was removed. */
export function maySeePost(post: Post, call: Pick<Call, 'me' | 'data'>): boolean {
  if (!isOfSameAccount(post, call.me)) return false
  return post.status === 'Blocked' ? moderates(post, call) : isNewsFor(post, call) || mayChange(post, call)
}

/** Publishers moderate everything; communities have people of their own for it. */
export const moderates = ({ feedIds }: Pick<Post, 'feedIds'>, call: Pick<Call, 'me' | 'data'>): boolean =>
  hasRight(call.me, 'channels.channel.any.rwd') || feedsOf(feedIds, call.data).some((feed) => moderatesFeed(feed, call))

/** Those that are still there. */
const feedsOf = (ids: string[], data: Data): AnyFeed[] => ids.flatMap((id) => findFeed(id, data) ?? [])

/** In one of these feeds, or in a channel of such a group. */
function isIn({ feeds = [] }: ServerPost, ids: string[], { data }: Call): boolean {
  const wanted = ids.flatMap((id) => [id, ...(data.channelGroups.find(id)?.channelIds ?? [])])
  return feeds.some(({ id = '' }) => wanted.includes(id))
}

export function showPost(post: Post, call: Call): ServerPost {
  const { data, me, query } = call
  const { id, postType, createdAt, updatedAt, tags, baseLanguage, contentId } = post
  const language = query.preferredvariation?.toLowerCase()
  const isArticle = postType === 'Page' || postType === 'Story'
  // Articles are written in several languages. Of other posts those are translations, which people ask for.
  const version = post.variations.find(({ languageKey }) => language?.startsWith(languageKey))
  const text = (isArticle && version) || post
  const reports = data.postReports.all().filter((report) => report.postId === id && report.status === 'Pending')
  const attachments = (text.attachments ?? post.attachments).map((one) => ({
    ...one,
    ...showFile(one.contentId, call),
  }))
  const content = contentId ? showContent(contentId, call) : undefined
  const cover = attachments.find(({ contentType, embedType }) => contentType === 'Image' && embedType === 'Inline')
  const [channel] = feedsOf(post.feedIds, data).map((feed) => ({ id: feed.id, name: feed.name }))
  const impressions = post.impressionCount

  return {
    id,
    postId: id,
    postType,
    // Of a page that nobody has written yet.
    title: text.title || (post.name ?? ''),
    caption: text.caption,
    ...(text.article && { article: text.article }),
    ...(text.content && !isArticle && { captionContent: asRichText(text.content) }),
    ...(isArticle && { articleId: text === post ? articleIdOf(post) : text.id }),
    ...(text.summary && { summary: text.summary, summarySource: SummarySource.user }),
    ...(post.postOrigin && { postOrigin: post.postOrigin }),
    status: statusOf(post),
    baseLanguage,
    variations: post.variations.map((variation) => ({ id: variation.id, languageKey: variation.languageKey })),
    authors: post.authorIds.flatMap((personId) => showPerson(personId, data) ?? []),
    ...(post.authorIds[0] && { createdByUserId: post.authorIds[0] }),
    feeds: feedsOf(post.feedIds, data).map((feed) => ({
      id: feed.id,
      name: feed.name,
      type: kindOf(feed) === 'ChannelGroup' ? 'ChannelGroup' : 'Channel',
      subType: kindOf(feed),
    })),
    tags,
    attachments,
    ...(cover && { cover }),
    ...(content && { content }),
    ...(content && channel && { channel, channelId: channel.id, channelName: channel.name }),
    ...(post.postSettings && {
      postSettings: {
        ...showRooms(post.postSettings, data),
        icsContentUrl: `${call.apiUrl}contentfeed/posts/events/${id}/calendar`,
      },
    }),
    additionalInfo: showDetails(post, call),
    ...(post.promotingSchedule && { promotingSchedule: post.promotingSchedule }),
    isPromoted: post.promotingSchedule?.isEnabled ?? false,
    ...(post.promotedAt && { promotedAt: post.promotedAt }),
    configuration: socialSettingsOf(post, data),
    permission: permissionOf(post, call),
    publishedAt: outSince(post),
    createdAt,
    updatedAt,
    isBookmarked: data.bookmarks.all().some((bookmark) => bookmark.postId === id && bookmark.personId === me.id),
    isFlagged: reports.length > 0,
    isReportedByMe: reports.some(({ personId }) => personId === me.id),
    reactionSummary: summariseReactions(id, call),
    commentSummary: { totalCount: data.comments.all().filter(({ postId }) => postId === id).length },
    statistics: { impressionCount: impressions },
    viewCount: impressions,
    readTimeInSeconds: Math.ceil(wordsOf(text).length / 15),
  }
}

const wordsOf = ({ content, article, caption }: Pick<Post, 'content' | 'article' | 'caption'>): string =>
  content?.blocks?.map((block) => block.text).join(' ') ?? article ?? caption

const asRichText = (content: RichTextContent): FormattedText => ({
  contentType: FeedConnectorEnums.PostFormat.RichText,
  content,
})

/** A post's own settings, then those of its first feed, then the account's. */
export const socialSettingsOf = ({ configuration, feedIds }: Post, data: Data): SocialSettings =>
  settingsOf(configuration, findFeed(feedIds[0], data)?.configuration, accountChoices(data))

export function showPerson(id: string, data: Data): { userId: string; displayName: string; email: string } | undefined {
  const person = data.people.find(id)
  return person && { userId: id, displayName: person.displayName, email: person.email }
}

export function showFile(id: string, call: Call): PostAttachment {
  const file = call.data.contents.find(id)
  if (!file) return { contentId: id }
  const { name, fileName, type, picture, createdAt, updatedAt } = file
  return {
    contentId: id,
    contentName: name,
    contentFileName: fileName,
    contentType: type,
    contentUrl: addressOf(file, call),
    ...(picture && { contentThumbnailUrl: `${call.origin}/app/imagepreview.axd?mid=${id}&profileName=image-mid` }),
    addedAt: createdAt,
    updatedAt,
  }
}

function showContent(id: string, call: Call): ServerPost['content'] {
  const { contentName: name, contentType: type, contentUrl, contentThumbnailUrl } = showFile(id, call)
  const { tags = [], metadata = [], nativeDuration, size } = call.data.contents.find(id) ?? {}
  return { id, name, type, contentUrl, thumbnailUrl: contentThumbnailUrl, tags, metadata, nativeDuration, size }
}

function showDetails({ id, postType, praise, postSettings }: Post, { data, me }: Call): ServerPost['additionalInfo'] {
  if (praise) {
    const people = praise.personIds.flatMap((personId) => showPerson(personId, data) ?? [])
    return { praiseType: praise.praiseType, praisedPeople: people }
  }
  if (postType !== 'Event') return {}
  return {
    acceptedAttendees: acceptedAttendees(id, data),
    currentUserAttendeeStatus: attendeeStatusOf(id, me.id, data),
    canRsvp: postSettings?.isRsvpEnabled ?? false,
  }
}

export function acceptedAttendees(postId: string, data: Data): ListPage<EventAttendee> {
  const items = data.attendances
    .all()
    .filter((one) => one.postId === postId && one.status === 'Accepted')
    .flatMap(({ personId }) => showPerson(personId, data) ?? [])
  return { items, size: items.length }
}

export const attendeeStatusOf = (postId: string, personId: string, data: Data): AttendeeStatus =>
  data.attendances.all().find((one) => one.postId === postId && one.personId === personId)?.status ?? 'Undefined'

/** Refuses whoever may not write in all of these, and what one of them doesn't take. */
export function mayPostInAll(feedIds: string[], postType: Post['postType'], call: Call): void {
  const feeds = feedsOf(feedIds, call.data)
  if (feeds.length === 0 || !feeds.every((feed) => mayPostIn(feed, call))) throw new Refusal(403)
  if (!feeds.every((feed) => mayWrite(feed, postType, call))) throw new Refusal(403)
  const refusing = feeds.find((feed) => !takes(feed, [postType]))
  if (refusing) throw new Refusal(400, `${refusing.name} doesn’t take such posts.`)
}
