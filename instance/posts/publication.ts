import { parseDateTime } from '@internationalized/date'
import type { PageSchedule } from '~/data/pages/page'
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

/** Where a post is in its life. */
export function statusOf({ status, schedule }: Post): Post['status'] | 'Scheduled' | 'Expired' {
  const now = Date.now()
  if (status !== 'Published') return status
  if ((momentIn(schedule, 'endDate') ?? now) < now) return 'Expired'
  return (momentIn(schedule, 'startDate') ?? now) > now ? 'Scheduled' : 'Published'
}

/** A window as services of pages have it: moments in place of clocks. */
export function showWindow(window: PublicationWindow): PageSchedule {
  const show = (end: 'startDate' | 'endDate') => {
    const moment = momentIn(window, end)
    return moment === undefined ? null : new Date(moment).toISOString()
  }
  return { startAt: show('startDate'), endAt: show('endDate') }
}

export const readWindow = ({ startAt, endAt }: PageSchedule): PublicationWindow => ({
  timeZone: 'UTC',
  startDate: startAt && new Date(startAt).toISOString().slice(0, 19),
  endDate: endAt && new Date(endAt).toISOString().slice(0, 19),
})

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
