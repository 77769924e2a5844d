import type { CalendarDateTime } from '@internationalized/date'
import { t } from '~/platform/texts/texts'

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
    `${writeTime(openAt)} - ${writeTime(closeAt)}`,

  /** "Office hours of the building: 8:30 AM - 5 PM" */
  generateOfficeHourLabel: (openAt: CalendarDateTime, closeAt: CalendarDateTime): string =>
    t('EMPLOYEEAPP.RESERVATIONS.LABELS.OFFICE_HOURS_OF_BUILDING', 'Office hours of the building: {{time}}', {
      time: officeHourLabels.generateOfficeHourTimeSpan(openAt, closeAt),
    }),
}

function writeTime({ hour, minute }: CalendarDateTime): string {
  // The last minute of a day means midnight.
  const [hours, minutes] = hour === 23 && minute === 59 ? [0, 0] : [hour, minute]
  const shown = minutes > 0 ? `:${String(minutes).padStart(2, '0')}` : ''
  return `${hours % 12 || 12}${shown} ${hours < 12 ? 'AM' : 'PM'}`
}
