/** What a clock shows. */
export interface TimeOfDay {
  hour: number
  minute: number
  second: 0
}

/** One of the times that a list offers. */
export interface TimeItem {
  /** Such as "07:05", as is `stringValue`. */
  key: string
  stringValue: string
  value: TimeOfDay
  /** For people. */
  label: string
  disabled: boolean
}

interface TimeSlotOptions {
  /** Minutes between two slots. */
  interval?: number
  /** Lists the times before `minTime` as well, to be seen but not chosen. */
  displayPastTime?: boolean
  minTime?: TimeOfDay
  formatter?: (date: Date) => string
}

const writeEnglish = (date: Date): string => date.toLocaleTimeString('en-US', { hour: '2-digit', minute: '2-digit' })

/** The times of a day at a fixed distance, by this device's clock, and what people read of them. */
export function createTimeSlotHelpers({
  interval = 30,
  displayPastTime = false,
  minTime,
  formatter = writeEnglish,
}: TimeSlotOptions = {}) {
  const isPastTime = (time: TimeOfDay): boolean => minTime !== undefined && minutesOf(time) < minutesOf(minTime)

  const createTimeItem = (date: Date): TimeItem => {
    const value = createTimeFromDate(date)
    const key = convertTimeToString(value)
    return { key, stringValue: key, value, label: formatter(date), disabled: isPastTime(value) }
  }

  const helpers = {
    isPastTime,
    createTimeItem,
    convertTimeToString,
    createTimeFromDate,
    convertDateToTimeString: (date: Date): string => convertTimeToString(createTimeFromDate(date)),
    createTimeItemFromTime: (time?: TimeOfDay): TimeItem | undefined => time && createTimeItem(dateAt(time)),
    getFormattedTime: (time?: TimeOfDay): string => (time ? formatter(dateAt(time)) : ''),
    addMinutesToDate: (date: Date, minutes: number): Date => new Date(date.getTime() + minutes * 60_000),

    generateTimeItems(): TimeItem[] {
      const count = Math.ceil(wholeDay / interval)
      const items = Array.from({ length: count }, (_, index) => createTimeItem(dateAt(timeAt(index * interval))))
      return displayPastTime ? items : items.filter(({ disabled }) => !disabled)
    },

    /** The next slot, or this one. Late in the evening that is midnight, which belongs to the next day. */
    roundUpToTimeInterval(time: TimeOfDay): TimeOfDay & { isNextDay: boolean } {
      const minutes = interval > 1 ? time.hour * 60 + Math.ceil(time.minute / interval) * interval : minutesOf(time)
      return { ...timeAt(minutes % wholeDay), isNextDay: minutes >= wholeDay }
    },
  }
  return helpers
}

const wholeDay = 24 * 60
const minutesOf = ({ hour, minute }: TimeOfDay) => hour * 60 + minute
const timeAt = (minutes: number): TimeOfDay => ({ hour: Math.floor(minutes / 60), minute: minutes % 60, second: 0 })
const createTimeFromDate = (date: Date): TimeOfDay => ({ hour: date.getHours(), minute: date.getMinutes(), second: 0 })

const convertTimeToString = (time?: TimeOfDay): string =>
  time ? [time.hour, time.minute].map((part) => String(part).padStart(2, '0')).join(':') : ''

/** On a day on which no clock changes, so that every time is there once. */
const dateAt = ({ hour, minute }: TimeOfDay): Date => new Date(2000, 0, 1, hour, minute)

type MonthStyle = Intl.DateTimeFormatOptions['month']

/** "March 3" */
export const formatMonthDay = (date: Date, locale?: string, month: MonthStyle = 'long'): string =>
  `${date.toLocaleDateString(locale, { month })} ${date.getDate()}`

/** "March 3, 2027" */
export const formatMonthDayYear = (date: Date, locale?: string, month?: MonthStyle): string =>
  `${formatMonthDay(date, locale, month)}, ${date.getFullYear()}`
