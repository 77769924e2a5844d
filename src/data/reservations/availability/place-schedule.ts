import { toCalendarDate, toCalendarDateTime } from '@internationalized/date'
import dayjs from 'dayjs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import type { Task } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { type DateInput, toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import type { ResourceSchedule } from './availability'
import { availabilityClient } from './availability-client'

const { Available } = ReservationEnums.ResourceStatus

/** How a place stands at a time, and how its day goes on. */
export interface ScheduleStatus {
  isAvailable: boolean
  /** "Free until 14:00", or "Taken, free at 11:30". */
  statusLabel: string
  /** When that changes; missing when it doesn't before the day is over. */
  changesAt?: string
  /** In their order. */
  entries: ResourceSchedule[]
}

interface ScheduleRequest {
  resourceId: string
  /** Now, when missing. */
  startDate?: DateInput
  isAllDay?: boolean
  excludeEventId?: string
  /** By whose clocks the day ends, and the times are written; without one, the device's. */
  timeZone?: string | null
}

/** From a time to the end of its day. */
export function getResourceSchedules({
  resourceId,
  startDate = Date.now(),
  isAllDay,
  excludeEventId,
  timeZone,
}: ScheduleRequest): Task<ScheduleStatus> {
  const start = dayjs(startDate).toDate()
  const zone = timeZone ?? undefined
  const nextDay = toCalendarDate(toWallClock(start, zone)).add({ days: 1 })
  const end = new Date(toInstant(toCalendarDateTime(nextDay), zone).getTime() - 1)
  const filters = { excludeeventid: excludeEventId, startat: start, endat: end, IsAllDayEvent: isAllDay || undefined }
  return availabilityClient
    .getResourceSchedules(resourceId, criteriaHelper.withFilters({ limit: 100 }, filters))
    .map(({ items }) => generateAvailabilityMessage(items, start, zone))
}

/** Says how a place stands at a time by what its day looks like. What no entry speaks of is free. */
export function generateAvailabilityMessage(
  schedules: readonly ResourceSchedule[],
  time: DateInput = Date.now(),
  timeZone?: string,
): ScheduleStatus {
  const moment = dayjs(time).valueOf()
  const entries = schedules.toSorted((one, other) => Date.parse(one.startTime) - Date.parse(other.startTime))
  const taken = entries.findIndex(
    ({ startTime, endTime, status }) =>
      status !== Available && Date.parse(startTime) <= moment && moment < Date.parse(endTime),
  )
  const isAvailable = taken < 0
  const next = isAvailable
    ? entries.find(({ status, startTime }) => status !== Available && Date.parse(startTime) > moment)
    : getNextFreeSlot(entries, taken, time, timeZone)
  const at = next && datetime(next.startTime, 't', timeZone)
  return {
    isAvailable,
    statusLabel: isAvailable ? writeFree(at) : writeTaken(at),
    ...(next && { changesAt: next.startTime }),
    entries,
  }
}

/**
 * Whether what the day says also holds for a request. The day knows neither its length nor the person, and whoever wants the
 * whole day gains nothing from a place that is free later.
 */
export const agreesWith = (
  { isAvailable }: ScheduleStatus,
  request: { isAvailable: boolean; isAllDay?: boolean },
): boolean => isAvailable === request.isAvailable && (isAvailable || !request.isAllDay)

/** The first free time after an entry, if it is on the same day as `requestedTime`. */
export function getNextFreeSlot(
  entries: readonly ResourceSchedule[],
  index: number,
  requestedTime: DateInput,
  timeZone?: string,
): ResourceSchedule | undefined {
  const dayOf = (time: DateInput) => toCalendarDate(toWallClock(time, timeZone)).toString()
  const next = entries
    .slice(index + 1)
    .find(({ status, startTime }) => status === Available || dayOf(startTime) !== dayOf(requestedTime))
  return next && dayOf(next.startTime) === dayOf(requestedTime) ? next : undefined
}

const writeFree = (until?: string) =>
  until
    ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.FREE_UNTIL', 'Free until {{time}}', { time: until })
    : t('EMPLOYEEAPP.RESERVATIONS.LABELS.FREE_TODAY', 'Free for the rest of the day')

const writeTaken = (until?: string) =>
  until
    ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.TAKEN_UNTIL', 'Taken, free at {{time}}', { time: until })
    : t('EMPLOYEEAPP.RESERVATIONS.LABELS.TAKEN_TODAY', 'Taken for the rest of the day')
