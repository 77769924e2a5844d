import type { CalendarDateTime } from '@internationalized/date'
import { joinEnds } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'

/** When a building is open. Several booked places may have the same. */
export interface OfficeHour {
  /** Of the place, or of the building whose hours it has. */
  id: string
  /** "09:00" or "09:00:00", by the building's own clocks. */
  startTime: string
  endTime: string
  building?: string
  buildingId?: string
}

export const officeHourLabels = {
  /** "8:30 AM - 5 PM" */
  generateOfficeHourTimeSpan: (openAt: CalendarDateTime, closeAt: CalendarDateTime): string =>
    joinEnds(writeTime(openAt), writeTime(closeAt)),

  /** "Office hours of the building: 8:30 AM - 5 PM" */
  generateOfficeHourLabel: (openAt: CalendarDateTime, closeAt: CalendarDateTime): string =>
    t('EMPLOYEEAPP.RESERVATIONS.LABELS.OFFICE_HOURS_OF_BUILDING', 'Office hours of the building: {{time}}', {
      time: officeHourLabels.generateOfficeHourTimeSpan(openAt, closeAt),
    }),
}

function writeTime(time: CalendarDateTime): string {
  // The last minute of a day means midnight.
  const shown = time.hour === 23 && time.minute === 59 ? time.set({ hour: 0, minute: 0, second: 0 }) : time
  // English leaves full hours short.
  return datetime(shown.toString(), 't').replace(/:00(?= [AP]M)/, '')
}
