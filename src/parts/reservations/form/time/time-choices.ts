import { type CalendarDateTime, isSameDay } from '@internationalized/date'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { type BookingDuration, bookingDurations } from '~/data/reservations/times/booking-durations'
import { endOfDay, startOfDay } from '~/data/reservations/times/booking-times'
import { followSeries } from '~/parts/recurrence/follow-series'
import { completeRange, moveEnd, moveStart, roundUp } from '~/parts/reservations/date-range/reservation-range'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import type { BookingTime, BookingTimeOptions } from './booking-time'

const { AllDay, OneDay } = ReservationEnums.Duration

/**
 * What one choice means for the rest of a booking's time. Each function answers the whole new time, as the options allow
 * it, and leaves the given one alone. Nothing here knows moments: clocks that change don't move what people chose.
 */
export const timeChoices = {
  /**
   * The same time, where the options allow it; otherwise the nearest that they do. A start that has passed since it was
   * chosen stays, and the picker says so.
   */
  fit: (time: BookingTime, options: BookingTimeOptions): BookingTime => settle(time, time, keepingStart(options)),

  /** What a form opens with also begins late enough. */
  open: (time: BookingTime, options: BookingTimeOptions): BookingTime => settle(time, time, options),

  /** The length stays. Office hours are those of the new day, from its opening on. */
  startAt(time: BookingTime, startDate: CalendarDateTime, options: BookingTimeOptions): BookingTime {
    const isOtherDay = !isSameDay(startDate, time.startDate)
    const start = isOtherDay && isForOfficeHours(time) ? startOfDay(startDate) : startDate
    return settle(time, { ...time, ...moveStart(time, start, {}) }, options)
  },

  /** A day before the start is ignored, and a time before it moves up. */
  endAt(time: BookingTime, to: CalendarDateTime, options: BookingTimeOptions): BookingTime {
    const { endDate } = moveEnd(time, to)
    if (endDate.compare(time.endDate) === 0) return time
    const duration = minutesBetween(time.startDate, endDate)
    const isWhole = isInWholeDays(time, options)
    const ended = { ...time, endDate, ...(!isWhole && { duration, isOfficeHour: false }) }
    return settle(time, ended, keepingStart(options))
  },

  /** Minutes, "allday", "officehours", or the id of office hours. */
  last: (time: BookingTime, duration: number | string, options: BookingTimeOptions): BookingTime =>
    settle(time, withDuration(time, duration, options), forDuration(duration, options)),

  /** Nine o'clock stays nine o'clock, unless that has passed over there. */
  moveToZone(time: BookingTime, timeZone: string, options: BookingTimeOptions): BookingTime {
    const minDate = options.minDate && toWallClock(toInstant(options.minDate, time.timeZone), timeZone)
    return settle(time, { ...time, timeZone }, { ...options, minDate })
  },

  /** The lengths on offer. Those that are over by now, or run into another booking, are disabled. */
  getDurations(time: BookingTime, options: BookingTimeOptions): BookingDuration[] {
    const { minDuration = 0, requiredDuration = 0, allowAllDay, officeHours } = options
    const { duration, startDate, isAllDay } = time
    // A booking keeps its length on the list, though it may be shorter than what is offered now.
    const shortest = typeof duration === 'number' ? Math.min(minDuration, duration) : minDuration
    const { isAllDayReservationsEnabled = true } = reservationSettings.getReservationConfiguration() ?? {}
    const hasAllDay = isAllDay || (isAllDayReservationsEnabled && allowAllDay !== false)
    return bookingDurations
      .getDurationItems(Math.max(shortest, requiredDuration), longestOf(options), duration, startDate, officeHours)
      .filter((item) => (item.value === AllDay ? hasAllDay : item.duration <= longestOf(options)))
      .map((item) => {
        const chosen = fitTimes(withDuration(time, item.value, options), forDuration(item.value, options))
        return { ...item, disabled: !canEnd(chosen, chosen.endDate, options) }
      })
  },

  canEnd,

  /** Between which a booking can end, as far as its length is limited. */
  getEndLimits({ startDate }: BookingTime, options: BookingTimeOptions) {
    const longest = longestOf(options)
    return {
      earliest: startDate.add({ minutes: options.requiredDuration || 1 }),
      latest: longest === endless ? undefined : startDate.add({ minutes: longest }),
    }
  },

  /** Nothing starts before it: the earliest that the options name, or now, if the form has been open for long. */
  getEarliestStart({ timeZone }: BookingTime, { minDate, disableStartDate }: BookingTimeOptions) {
    if (!minDate || disableStartDate) return undefined
    const now = toWallClock(Date.now(), timeZone)
    return now.compare(minDate) > 0 ? now : minDate
  },

  isForOfficeHours,
}

/** Whether nothing is taken between the start and that end, which is still to come. */
function canEnd(
  { startDate, timeZone }: BookingTime,
  end: CalendarDateTime,
  { unavailableTimes = [] }: BookingTimeOptions,
) {
  const isTaken = unavailableTimes.some(
    ({ startTime }) => startTime.compare(startDate) >= 0 && startTime.compare(end) < 0,
  )
  return !isTaken && end.compare(toWallClock(Date.now(), timeZone)) > 0
}

function isForOfficeHours({ duration, isOfficeHour }: Pick<BookingTime, 'duration' | 'isOfficeHour'>): boolean {
  return isOfficeHour || (typeof duration === 'string' && duration !== AllDay)
}

/** Time passes while people fill in a form. Only who chooses a start has to choose one that is still to come. */
const keepingStart = (options: BookingTimeOptions): BookingTimeOptions => ({ ...options, minDate: null })

/** Only office hours bring a start of their own. */
const forDuration = (duration: number | string, options: BookingTimeOptions) =>
  isForOfficeHours({ duration, isOfficeHour: false }) ? options : keepingStart(options)

/** The series moves along with its first day. */
function settle(before: BookingTime, wanted: BookingTime, options: BookingTimeOptions): BookingTime {
  const time = fitTimes(wanted, options)
  return { ...time, recurrence: followSeries(time.recurrence, before, time, options) }
}

function fitTimes(time: BookingTime, options: BookingTimeOptions): BookingTime {
  if (options.dateOnly) return { ...time, ...inWholeDays(time, options) }
  if (isInWholeDays(time, options)) {
    if (!canKeepWholeDays(options)) return fitTimes(leaveWholeDays(time, firstLengthOf(options), options), options)
    return { ...time, ...inWholeDays(time, options), isAllDay: true, isOfficeHour: false, duration: AllDay }
  }
  const begun = { ...time, ...completeRange(time, options) }
  return isForOfficeHours(time) ? fitOfficeHours(begun, options) : fitLength(begun, options)
}

const isInWholeDays = ({ isAllDay, duration }: BookingTime, { dateOnly }: BookingTimeOptions): boolean =>
  Boolean(dateOnly) || isAllDay || duration === AllDay

/** A booking that exists keeps its days, as long as they aren't too long for its place. */
const canKeepWholeDays = ({ allowAllDay, event, ...options }: BookingTimeOptions): boolean =>
  allowAllDay !== false || (event !== null && longestOf(options) >= OneDay)

/** From the first moment of the first day to the last one of the last. */
function inWholeDays(time: BookingTime, options: BookingTimeOptions) {
  const { startDate, endDate } = completeRange(time, { ...options, dateOnly: true })
  // Midnight still belongs to the day before, and the last minute is as good as the last moment.
  const isWhole = endDate.hour === 23 && endDate.minute === 59
  const wanted = isWhole ? endDate : endOfDay(endDate.subtract({ milliseconds: 1 }))
  const days = Math.max(Math.floor(longestOf(options) / OneDay), 1)
  const latest = longestOf(options) === endless ? wanted : endOfDay(startDate).add({ days: days - 1 })
  return {
    startDate: options.disableStartDate ? startDate : startOfDay(startDate),
    endDate: latest.compare(wanted) < 0 ? latest : wanted,
  }
}

/** Nobody means midnight who no longer wants the whole day: the morning, or on the same day the next half hour. */
function leaveWholeDays(time: BookingTime, minutes: number, options: BookingTimeOptions): BookingTime {
  const { startDate } = time
  const next = roundUp(toWallClock(Date.now(), time.timeZone), 30)
  const morning = startDate.hour < 8 ? startOfDay(startDate).set({ hour: 8 }) : startDate
  const start = options.disableStartDate ? startDate : laterOf(morning, next)
  const end = laterOf(start.add({ minutes }), next)
  return { ...time, startDate: start, endDate: end, duration: minutesBetween(start, end), isAllDay: false }
}

function withDuration(time: BookingTime, duration: number | string, options: BookingTimeOptions): BookingTime {
  if (duration === AllDay) return { ...time, duration, isAllDay: true, isOfficeHour: false }
  const minutes = typeof duration === 'number' ? duration : firstLengthOf(options)
  const timed = isInWholeDays(time, options) ? leaveWholeDays(time, minutes, options) : time
  if (typeof duration === 'number') {
    return { ...timed, duration, endDate: timed.startDate.add({ minutes }), isOfficeHour: false }
  }
  const startDate = options.disableStartDate ? timed.startDate : startOfDay(timed.startDate)
  return { ...timed, duration, startDate, isOfficeHour: true }
}

/** From the start to the end of the office hours. Where there are none any more that day, another length. */
function fitOfficeHours(time: BookingTime, options: BookingTimeOptions): BookingTime {
  if (!options.officeHours) return time
  const hours = findOfficeHours(time, options)
  if (!hours?.startTime || !hours.endTime) return fitLength({ ...time, isOfficeHour: false }, options)

  const startDate = options.disableStartDate ? time.startDate : laterOf(hours.startTime, time.startDate)
  if (startDate.compare(hours.endTime) < 0) {
    return { ...time, startDate, endDate: hours.endTime, duration: hours.value, isOfficeHour: true }
  }
  return fitLength({ ...time, startDate, endDate: startDate.add({ minutes: firstLengthOf(options) }) }, options)
}

function findOfficeHours({ duration, startDate, endDate }: BookingTime, options: BookingTimeOptions) {
  const items = bookingDurations
    .getDurationItems(undefined, undefined, undefined, startDate, options.officeHours)
    .filter((item) => item.officeHour && item.duration <= longestOf(options))
  if (typeof duration === 'string') return items.find(({ value }) => value === duration) ?? items[0]
  // Saved bookings don't say whose office hours they keep.
  return items.find(({ startTime, endTime }) => startTime?.compare(startDate) === 0 && endTime?.compare(endDate) === 0)
}

function fitLength(time: BookingTime, options: BookingTimeOptions): BookingTime {
  const { startDate } = time
  const length = minutesBetween(startDate, time.endDate)
  const duration = Math.max(Math.min(length, longestOf(options)), options.requiredDuration ?? 0)
  const endDate = duration === length ? time.endDate : startDate.add({ minutes: duration })
  return { ...time, endDate, duration, isOfficeHour: false }
}

const firstLengthOf = ({ minDuration, requiredDuration }: BookingTimeOptions): number =>
  Math.max(minDuration ?? 0, requiredDuration ?? 0) || 30

/** Whoever knows no limit may give a number that no calendar can count. */
const longestOf = ({ maxDuration }: BookingTimeOptions): number =>
  maxDuration && maxDuration < 1000 * OneDay ? maxDuration : endless
const endless = Number.MAX_SAFE_INTEGER

/** As if clocks never changed. */
const minutesBetween = (start: CalendarDateTime, end: CalendarDateTime): number =>
  Math.round((end.toDate('UTC').getTime() - start.toDate('UTC').getTime()) / 60_000)

const laterOf = (one: CalendarDateTime, other: CalendarDateTime) => (one.compare(other) >= 0 ? one : other)
