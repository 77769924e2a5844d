import { getRecurrenceLabel } from '~/data/reservations/times/recurrence-label'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { t } from '~/platform/texts/texts'
import { datetime, daterangeGroup, duration } from '~/platform/time/format'
import { timeZoneHelper, toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import { hasOwnClocks } from '~/platform/time/zones'
import type { BroadcastScheduleSession, EndChoice } from '../broadcast-session'

const { ContentEnd, Duration, EndTime, ManualDeactivation } = BroadcastEnums.EndType
const { Immediate, Manual } = BroadcastEnums.TriggerType
const month = { month: 'MMMM' }

/** "May 14, 2024 at 9:00am - 10:00am". One that was sent already says only when it is over. */
export function getScheduleLabel({ triggerType, immediate, schedule }: BroadcastScheduleSession, isNew: boolean) {
  if (triggerType === Manual) return t('BROADCASTS.SUMMARY.MANUAL', 'Manual')
  if (triggerType === Immediate) {
    const now = isNew ? toWallClock(Date.now(), immediate.timeZone) : undefined
    return withZone(getEndTypeLabel(immediate, now), immediate.endType === EndTime ? immediate.timeZone : undefined)
  }
  const { startAt, endAt, timeZone, scheduleType } = schedule
  const label =
    scheduleType === BroadcastEnums.ScheduleType.MultiDay
      ? daterangeGroup(startAt.toString(), endAt.toString(), month, true)
      : getEndTypeLabel(schedule, startAt)
  return withZone(label, timeZone)
}

export const getSeriesLabel = ({ triggerType, schedule }: BroadcastScheduleSession): string =>
  triggerType === BroadcastEnums.TriggerType.Schedule && schedule.scheduleType === BroadcastEnums.ScheduleType.Standard
    ? getRecurrenceLabel(schedule.recurrence)
    : ''

function getEndTypeLabel({ endType, endAt, endDuration, timeZone }: EndChoice, from?: EndChoice['endAt']): string {
  const start = from && datetime(toInstant(from, timeZone), undefined, timeZone)
  const length = duration(endDuration)
  const end = datetime(toInstant(endAt, timeZone), undefined, timeZone)
  if (!from || !start) {
    return {
      [ContentEnd]: t('BROADCASTS.SUMMARY.UNTIL_CONTENT', 'Until content ends'),
      [ManualDeactivation]: t('BROADCASTS.SUMMARY.UNTIL_STOPPED', 'Until manually deactivated'),
      [Duration]: t('BROADCASTS.SUMMARY.FOR', 'For {{length}}', { length }),
      [EndTime]: t('BROADCASTS.SUMMARY.UNTIL', 'Until {{end}}', { end }),
    }[endType]
  }
  return {
    [ContentEnd]: t('BROADCASTS.SUMMARY.FROM_UNTIL_CONTENT', '{{start}} until content ends', { start }),
    [ManualDeactivation]: t('BROADCASTS.SUMMARY.FROM_UNTIL_STOPPED', '{{start}} until manually deactivated', { start }),
    [Duration]: t('BROADCASTS.SUMMARY.FROM_FOR', '{{start}} for {{length}}', { start, length }),
    [EndTime]: daterangeGroup(from.toString(), endAt.toString(), month, true),
  }[endType]
}

/** Whose clocks are meant, where it isn't those of the device. */
function withZone(label: string, name: string | undefined): string {
  const zone = timeZoneHelper.getTimeZone(name)
  return zone && !hasOwnClocks(zone.value) ? `${label} · ${zone.label}` : label
}
