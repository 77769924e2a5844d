import { type CalendarDateTime, isSameDay, toCalendarDate, toCalendarDateTime } from '@internationalized/date'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { PassLength } from '~/data/reservations/times/booking-times'
import { router, routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { toWallClock } from '~/platform/time/time-zone-helper'

/** Which buildings somebody looks for, and for which days. */
export interface PassFilters {
  startDate: CalendarDateTime
  /** See `PassLength`. */
  duration: string
  keywords: string
}

const usualLength: PassLength = 'daypass'

export const listPassLengths = (): { value: PassLength; label: string }[] => [
  { value: 'daypass', label: t('EMPLOYEEAPP.PLACES.LABELS.DAY_PASS', 'One day') },
  { value: 'weekpass', label: t('EMPLOYEEAPP.PLACES.LABELS.WEEK_PASS', 'This week') },
  { value: 'monthpass', label: t('EMPLOYEEAPP.PLACES.LABELS.MONTH_PASS', 'This month') },
]

/** From the address; today, unless it says otherwise. */
export function readFilters(): PassFilters {
  const [start, duration] = [Date.parse(routerService.getParameter('start')), routerService.getParameter('duration')]
  return {
    startDate: startOn(toWallClock(start > Date.now() ? start : Date.now())),
    duration: duration || usualLength,
    keywords: '',
  }
}

/** A pass holds from the morning on; today's from now on. */
export function startOn(day: CalendarDateTime): CalendarDateTime {
  const now = toWallClock(Date.now())
  return isSameDay(day, now) ? now : toCalendarDateTime(toCalendarDate(day))
}

/** Whether the chosen day has passed. */
export const isPassOver = ({ startDate }: PassFilters): boolean =>
  toCalendarDate(startDate).compare(toCalendarDate(toWallClock(Date.now()))) < 0

/** Only what isn't as usual. */
export function writeAddress({ startDate, duration }: PassFilters): void {
  if (router.globals.current.name !== 'browse.places.buildingpass') return
  const isToday = isSameDay(startDate, toWallClock(Date.now()))
  reservationFiltersHelper.updateFilterQueryString({
    ...(!isToday && { startDate }),
    ...(duration !== usualLength && { duration }),
  })
}
