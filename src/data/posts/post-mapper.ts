import { unescapeHtml } from '~/platform/texts/markup'
import type { EventSettings, FeedPost, PostFeed, PromotingSchedule, ServerPost, ServerPostFeed } from './post'

export const postMapper = {
  mapPost: ({ promotingSchedule, ...sent }: ServerPost): FeedPost => ({
    ...sent,
    postId: sent.postId || sent.id,
    feeds: (sent.feeds ?? []).map(mapPostFeed),
    authors: sent.authors ?? [],
    attachments: sent.attachments ?? [],
    tags: sent.tags ?? [],
    variations: sent.variations ?? [],
    ...(sent.postSettings && { postSettings: postMapper.mapPostSettings(sent.postSettings) }),
    ...(promotingSchedule && { promotingSchedule: mapPromotingSchedule(promotingSchedule) }),
  }),

  /** Makes an event's settings readable, in the record itself: plain names of places, and dates for whole days. */
  mapPostSettings<Settings extends ServerEventSettings | null | undefined>(settings: Settings): Settings {
    if (!settings) return settings
    const { timezone, locations } = settings
    if (timezone) settings.timeZone ??= timezone
    delete settings.timezone
    if (locations) settings.locations = locations.map((one) => ({ ...one, name: unescapeHtml(one.name ?? '') }))
    keepDates(settings)
    return settings
  },

  /** Older clients left pictures behind that only the author's own browser could show. */
  withoutLostPictures(post: FeedPost): FeedPost {
    if (!post.article?.includes('blob:')) return post
    // Without a body of its own, what comes before the first text would be read as the head, and be missing below.
    const { body } = new DOMParser().parseFromString(`<body>${post.article}`, 'text/html')
    const lost = body.querySelectorAll('img[src^="blob:"]')
    lost.forEach((picture) => picture.removeAttribute('src'))
    return lost.length > 0 ? { ...post, article: body.innerHTML } : post
  },
}

/** Some services write `timezone`. Read both, and send `timeZone`. */
type ServerEventSettings = EventSettings & { timezone?: string }

/**
 * The server keeps whole days as midnight in Greenwich. Only the date counts: as a moment it would be another day
 * elsewhere. What is a date already stays one.
 */
export function keepDates(settings: EventSettings): void {
  if (!settings.isAllDay) return
  if (settings.startAt) settings.startAt = settings.startAt.slice(0, 10)
  if (settings.endAt) settings.endAt = settings.endAt.slice(0, 10)
}

function mapPostFeed(sent: ServerPostFeed): PostFeed {
  const id = sent.id ?? sent.feedId ?? ''
  const name = sent.name ?? sent.feedName ?? ''
  const type = sent.type ?? sent.feedType ?? ''
  return { feedId: id, feedName: name, feedType: type, ...sent, id, name, type }
}

function mapPromotingSchedule({ schedule, ...promoting }: PromotingSchedule): PromotingSchedule {
  if (!schedule) return promoting
  const { endAt = null, endDate = endAt } = schedule
  return { ...promoting, schedule: { ...schedule, endDate } }
}
