import { timeZoneOfDevice } from '~/platform/time/schedules'
import { isDeepEqual } from '~/platform/equality'
import type { EventSettings, FeedPost, PostDraft } from '../post'
import { getAttachmentsForAPI, getPostTypeFromAttachments, type WrittenAttachment } from './attachments'
import { autogenerateCaption } from './caption'
import { writeEventTimes } from './event-times'
import { writeFeaturing } from './featuring'
import { writeSocialOptions } from './social'
import { longestTitle, type VisibleDays, type WrittenEvent, type WrittenPost } from './written-post'

export interface PostFiles {
  /** Only of events. */
  cover?: WrittenAttachment
  attachments: readonly WrittenAttachment[]
}

/** What of a post stays as it was when somebody changes it. */
export interface EarlierPost {
  id: string
  postType: FeedPost['postType']
  article: string
  caption: string
  /** The caption isn't taken from the text, so it stays when that changes. */
  hasOwnCaption: boolean
  postSettings?: EventSettings
  /** As it would be sent without any change. */
  draft: PostDraft
}

/** Of a post that was there before, all that it has: `findChanges` tells what of it is new. */
export function writePost(
  post: WrittenPost,
  { cover, attachments }: PostFiles,
  earlier?: Omit<EarlierPost, 'draft'>,
): PostDraft {
  const { kind, article, author, tags, feed, social } = post
  const postType = getPostType(post, attachments)
  const keepsCaption = earlier && (earlier.hasOwnCaption || earlier.article === article.html)
  return {
    postType,
    title: post.hasTitle ? post.title.trim().slice(0, longestTitle) : '',
    caption: keepsCaption ? earlier.caption : autogenerateCaption(article, postType),
    ...(isUserPostType(postType) ? { text: article.html, textType: 'html' } : { article: article.html }),
    attachments: getAttachmentsForAPI(cover, attachments),
    ...(author.id && { authors: [{ userId: author.id }] }),
    configuration: writeSocialOptions(social),
    tags: [...tags],
    feedIds: feed ? [feed.id] : [],
    postSchedule: writeWindow(post.window),
    promotingSchedule: writeFeaturing(post.featuring),
    ...(kind === 'event' && {
      postSettings: { ...earlier?.postSettings, ...writeEvent(post.event, earlier?.postSettings) },
    }),
  }
}

export function getPostType({ kind }: WrittenPost, attachments: PostFiles['attachments']): FeedPost['postType'] {
  if (kind === 'event') return 'Event'
  return kind === 'content' ? 'Content' : getPostTypeFromAttachments(attachments)
}

/** The kinds that the service for people's own posts takes. */
export const isUserPostType = (postType: FeedPost['postType']): boolean =>
  ['Text', 'Video', 'Image', 'MediaCollection'].includes(postType)

/**
 * Only what its author has changed: sent again, a featuring that is over would begin once more, and what somebody else
 * has changed meanwhile would be lost.
 */
export function findChanges(before: PostDraft, after: PostDraft): PostDraft {
  const changed = Object.entries(after).filter(([name, value]) => !isDeepEqual(value, Reflect.get(before, name)))
  if (changed.length === 0) return {}
  // The server reads the others by these.
  const { postType, textType } = after
  return { ...Object.fromEntries(changed), postType, ...(changed.some(([name]) => name === 'text') && { textType }) }
}

function writeWindow({ firstDay, lastDay }: VisibleDays): NonNullable<PostDraft['postSchedule']> {
  return {
    startDate: firstDay && `${firstDay}T00:00:00`,
    endDate: lastDay && `${lastDay}T23:59:59`,
    timeZone: timeZoneOfDevice(),
  }
}

/** The places of an event, in one text. */
export const nameLocations = (settings: EventSettings | undefined): string =>
  settings?.locations?.map(({ name = '' }) => name).join(', ') ?? ''

function writeEvent(
  { location, isRsvpEnabled, ...times }: WrittenEvent,
  earlier?: EventSettings,
): NonNullable<PostDraft['postSettings']> {
  const { timeZone } = times
  const name = location.trim()
  const isNew = name !== nameLocations(earlier)
  return {
    ...writeEventTimes(times),
    timeZone,
    timezone: timeZone,
    isRsvpEnabled,
    ...(isNew && { locations: name ? [{ locationId: name, name, locationType: 'None' }] : [] }),
  }
}
