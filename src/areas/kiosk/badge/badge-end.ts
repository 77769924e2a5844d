import type { VisitorsEvent } from '~/data/visitors/visit'
import { datetime, daysFromToday } from '~/platform/time/format'

/** Until when a badge holds. Some visits go on for days. */
export function writeBadgeEnd({ startAt, endAt, startTimeZone: zone }: VisitorsEvent): string {
  if (!endAt) return ''
  const time = datetime(endAt, 't', zone)
  const isOneDay = daysFromToday(startAt, zone) === daysFromToday(endAt, zone)
  return `until ${isOneDay ? time : `${datetime(endAt, 'll', zone)}, ${time}`}`
}
