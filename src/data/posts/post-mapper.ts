import { unescapeHtml } from '~/platform/texts/markup'
import type { EventSettings, FeedPost } from './post'

export const postMapper = {
  /** Takes a post as the server sends it. */
  mapPost: (sent: FeedPost): FeedPost => ({
    ...sent,
    ...(sent.postSettings && { postSettings: mapPostSettings(sent.postSettings) }),
  }),

  /** Older clients left pictures behind that only the author's own browser could show. */
  withoutLostPictures(post: FeedPost): FeedPost {
    if (!post.article?.includes('blob:')) return post
    const { body } = new DOMParser().parseFromString(post.article, 'text/html')
    const lost = body.querySelectorAll('img[src^="blob:"]')
    lost.forEach((picture) => picture.removeAttribute('src'))
    return lost.length > 0 ? { ...post, article: body.innerHTML } : post
  },
}

function mapPostSettings({ locations, startAt, endAt, ...settings }: EventSettings): EventSettings {
  const asShown = settings.isAllDay ? dateOfAllDay : (moment: string) => moment
  return {
    ...settings,
    ...(startAt && { startAt: asShown(startAt) }),
    ...(endAt && { endAt: asShown(endAt) }),
    ...(locations && { locations: locations.map((one) => ({ ...one, name: unescapeHtml(one.name ?? '') })) }),
  }
}

/**
 * The server keeps days as midnight in Greenwich; here they are midnight where the reader is. What has been read once
 * stays as it is.
 */
export function dateOfAllDay(moment: string): string {
  const read = new Date(moment)
  const midnight = new Date(read.getFullYear(), read.getMonth(), read.getDate())
  const isRead = read.getTime() === midnight.getTime()
  return (isRead ? read : new Date(`${moment.slice(0, 10)}T00:00:00`)).toISOString()
}
