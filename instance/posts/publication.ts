import { parseDateTime } from '@internationalized/date'
import type { PublicationWindow } from '~/data/posts/post'
import { momentOf, zoneNamed } from '../core/clocks'
import type { Post } from './post'

/** Whether its readers find a post now. */
export function isOut({ status, publishedAt, schedule }: Post): boolean {
  const now = Date.now()
  return (
    status === 'Published' &&
    Date.parse(publishedAt) <= now &&
    (momentIn(schedule, 'startDate') ?? now) <= now &&
    now <= (momentIn(schedule, 'endDate') ?? now)
  )
}

/** Since when a post is news: one that has waited for its window is new when that opens. */
export function outSince({ publishedAt, schedule }: Post): string {
  const opensAt = momentIn(schedule, 'startDate')
  return opensAt && opensAt > Date.parse(publishedAt) ? new Date(opensAt).toISOString() : publishedAt
}

/** The clocks of the window's own zone count, wherever its readers are. */
function momentIn(window: PublicationWindow | undefined, end: 'startDate' | 'endDate'): number | undefined {
  const clock = window?.[end]
  return clock ? momentOf(parseDateTime(clock.slice(0, 19)), zoneNamed(window.timeZone)) : undefined
}
