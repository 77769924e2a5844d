import type { CalendarDateTime } from '@internationalized/date'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import { getOwnZoneName } from '~/platform/time/zones'
import type { HostSchedule } from './host-messages'

/** When the meeting is, as searches, plans and checks for places take it. The clocks are those of whoever writes it. */
export function readSchedule({ start, end, isAllDay, recurrence }: HostSchedule): WorkspaceFilters {
  const timeZone = getOwnZoneName()
  const [startDate, endDate] = [toWallClock(start, timeZone), toWallClock(end, timeZone)]
  const isWhole = isAllDay || (isMidnight(startDate) && isMidnight(endDate) && endDate.compare(startDate) > 0)
  const filters = {
    ...reservationFiltersHelper.getDefaultWorkspaceFilters(),
    action: 'Create',
    timeZone,
    startDate,
    recurrence: recurrence?.pattern ? recurrence : null,
  }
  if (isWhole) return { ...filters, duration: ReservationEnums.Duration.AllDay, endDate: lastDay(startDate, endDate) }
  const minutes = Math.round(
    (toInstant(endDate, timeZone).getTime() - toInstant(startDate, timeZone).getTime()) / 60_000,
  )
  return { ...filters, duration: minutes, endDate }
}

/** An end at midnight belongs to the day before. */
const lastDay = (start: CalendarDateTime, end: CalendarDateTime) =>
  isMidnight(end) && end.compare(start) > 0 ? end.subtract({ days: 1 }) : end

const isMidnight = ({ hour, minute }: CalendarDateTime) => hour === 0 && minute === 0
