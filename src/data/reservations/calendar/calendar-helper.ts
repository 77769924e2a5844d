import { getEventStatusBackgroundColor, readStatusColors } from './calendar-colors'
import {
  calculateNowPosition,
  initDayTimeSlots,
  initMonthTimeSlots,
  initWeekTimeSlots,
  setStartEndDates,
} from './calendar-days'
import { calendarDrawers } from './calendar-drawers'
import { downloadEvents } from './calendar-downloads'
import { getAllConciergeEvents, getAllManagerEvents, getConciergeEvents, getManagerEvents } from './calendar-events'
import { processCalendarEvents } from './calendar-layout'
import { canConciergeCreateReservation, canCreateReservation, getEventPermission } from './calendar-rights'

/** What the calendars of concierges, managers and delegates have in common. */
export const eaReservationCalendarHelper = {
  /** Reads the colours of bookings. Never rejects. */
  init: readStatusColors,
  getEventStatusBackgroundColor,

  setStartEndDates,
  initDayTimeSlots,
  initWeekTimeSlots,
  initMonthTimeSlots,
  calculateNowPosition,
  processCalendarEvents,

  getConciergeEvents,
  getAllConciergeEvents,
  getManagerEvents,
  getAllManagerEvents,
  downloadEvents,

  canCreateReservation,
  canConciergeCreateReservation,
  getEventPermission,
  ...calendarDrawers,
}
