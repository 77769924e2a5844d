import { type CalendarDateTime, isSameDay, toCalendarDate, toCalendarDateTime, toTime } from '@internationalized/date'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { toWallClock } from '~/platform/time/time-zone-helper'
import type { BroadcastScheduleSession, EndChoice, PlannedTime } from '../broadcast-session'

const { EndType, ScheduleType, TriggerType } = BroadcastEnums

/** An hour later, but on the same day, or a day later. */
export function endAfter(start: CalendarDateTime, type: PlannedTime['scheduleType']): CalendarDateTime {
  if (type === ScheduleType.MultiDay) return start.add({ days: 1 })
  const end = start.add({ hours: 1 })
  return isSameDay(start, end) ? end : start.set({ hour: 23, minute: 59 })
}

/** With a new start, the end keeps its time of day, unless that is over by then. */
export function setValidScheduleDateRange(plan: PlannedTime, startAt: CalendarDateTime): void {
  const { scheduleType, endAt } = plan
  const kept =
    scheduleType === ScheduleType.Standard ? toCalendarDateTime(toCalendarDate(startAt), toTime(endAt)) : endAt
  change(plan, { startAt, endAt: kept.compare(startAt) > 0 ? kept : endAfter(startAt, scheduleType) })
}

/** What is wrong with a time that people have chosen, in words for them. */
export interface TimeProblems {
  start?: string
  end?: string
}

/** `isNew`: it can't begin in the past. A series that exists has begun long ago. */
export function findTimeProblems(time: BroadcastScheduleSession, isNew: boolean): TimeProblems {
  const { triggerType, immediate, schedule } = time
  if (triggerType === TriggerType.Manual) return {}
  if (triggerType === TriggerType.Immediate) return { end: findEndProblem(immediate) }
  const { startAt, endAt, timeZone, scheduleType, endType, recurrence } = schedule
  const start = isNew && isOver(startAt, timeZone) ? sayOver() : undefined
  if (scheduleType === ScheduleType.MultiDay) {
    const isTooEarly = toCalendarDate(endAt).compare(toCalendarDate(startAt)) <= 0
    const laterDay = t('BROADCASTS.SCHEDULE.LATER_DAY', 'It has to end on a later day.')
    return { start, end: isTooEarly ? laterDay : isOver(endAt, timeZone) ? sayOver() : undefined }
  }
  if (endType === EndType.EndTime && endAt.compare(startAt) <= 0) {
    const overMidnight = t(
      'BROADCASTS.SCHEDULE.OVER_MIDNIGHT',
      'It would end before it begins. To go on over midnight, choose a duration or several days.',
    )
    return { start, end: overMidnight }
  }
  // The end of a series' first time says nothing about the others.
  return { start, end: findEndProblem(schedule, Boolean(recurrence)) }
}

function findEndProblem({ endType, endAt, timeZone, endDuration }: EndChoice, isSeries = false): string | undefined {
  if (endType === EndType.Duration && !endDuration) return t('BROADCASTS.SCHEDULE.HOW_LONG', 'Say how long it lasts.')
  return endType === EndType.EndTime && !isSeries && isOver(endAt, timeZone) ? sayOver() : undefined
}

const isOver = (time: CalendarDateTime, timeZone: string) => time.compare(toWallClock(Date.now(), timeZone)) <= 0
const sayOver = () => t('BROADCASTS.SCHEDULE.OVER', 'This time is over already.')
