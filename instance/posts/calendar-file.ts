import { Refusal } from '../core/refusal'
import type { OpenCall } from '../core/service'

/** For calendars, which fetch it without a login. */
export function calendarFile({ data, params }: OpenCall<'/:id'>): Response {
  const post = data.posts.find(params.id)
  const { startAt = '', endAt = startAt, isAllDay } = post?.postSettings ?? {}
  if (!post || !startAt) throw new Refusal(404)
  const write = (moment: string) =>
    isAllDay ? moment.slice(0, 10).replaceAll('-', '') : new Date(moment).toISOString().replaceAll(/[-:]|\.\d+/g, '')
  const kind = isAllDay ? ';VALUE=DATE' : ''
  const lines = [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Demo instance//EN',
    'BEGIN:VEVENT',
    `UID:${post.id}`,
    `DTSTAMP:${write(post.updatedAt)}`,
    `DTSTART${kind}:${write(startAt)}`,
    `DTEND${kind}:${write(endAt)}`,
    `SUMMARY:${post.title.replaceAll(/[,;\\]/g, String.raw`\$&`)}`,
    'END:VEVENT',
    'END:VCALENDAR',
  ]
  return new Response(`${lines.join('\r\n')}\r\n`, { headers: { 'Content-Type': 'text/calendar' } })
}
