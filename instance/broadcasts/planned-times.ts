import { parseDateTime, toCalendarDateTime, type CalendarDateTime } from '@internationalized/date'
import type { BroadcastEnd, ServerBroadcastSchedule } from '~/data/broadcasts/broadcast-schedule'
import { day, hour, minute, momentOf, type Span, zoneNamed } from '../core/clocks'
import { timesOnPattern } from '../reservations/series'

/** All times of a plan. Those that end when somebody stops them, or with their content, have no end here. */
export function plannedTimes(schedule: ServerBroadcastSchedule): Span[] {
  const times = known.get(schedule) ?? workOut(schedule)
  known.set(schedule, times)
  return times
}

const known = new WeakMap<ServerBroadcastSchedule, Span[]>()

function workOut({ type, startAt, multiDayEndAt, standardScheduleEnd, timeZone, recurrence }: ServerBroadcastSchedule) {
  const zone = zoneNamed(timeZone)
  const from = momentOf(readClock(startAt), zone)
  const isLong = type === 'MultiDay'
  const to = isLong ? momentOf(readClock(multiDayEndAt ?? startAt), zone) : endOf(standardScheduleEnd, from, zone)
  if (isLong || !recurrence?.pattern) return [{ from, to }]

  const first = {
    startAt: new Date(from).toISOString(),
    ...(to < Infinity && { endAt: new Date(to).toISOString() }),
    timeZone: zone,
  }
  return timesOnPattern({ pattern: recurrence.pattern, range: recurrence.range ?? null }, first, zone).map((one) => ({
    from: Date.parse(one.startAt),
    to: one.endAt ? Date.parse(one.endAt) : Infinity,
  }))
}

/** When a run that began then is over. `zone` is that of a plan; others bring their own. */
export function endOf(
  end: BroadcastEnd | null | undefined,
  from: number,
  zone = zoneNamed(end?.timeZone ?? ''),
): number {
  if (end?.endType === 'EndTime' && end.endAt) return momentOf(readClock(end.endAt), zone)
  if (end?.endType === 'Duration') return from + (readLength(end.duration) || 30_000)
  return Infinity
}

/** Clients write what a clock shows, and read it back as if it were an instant. */
const readClock = (text: string): CalendarDateTime => toCalendarDateTime(parseDateTime(text.replace(/(\.\d+)?Z?$/, '')))

/** "01:30:00", and "1.00:00:00" for a day. */
function readLength(text?: string | null): number {
  const [, days = 0, hours = 0, minutes = 0, seconds = 0] = /^(?:(\d+)\.)?(\d+):(\d+):(\d+)/.exec(text ?? '') ?? []
  return Number(days) * day + Number(hours) * hour + Number(minutes) * minute + Number(seconds) * 1000
}
