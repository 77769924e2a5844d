/**
 * How often something is booked again, and until when. The first time counts as one of them. Another `type` needs other
 * fields, and those of the old one have to go.
 */
export interface Recurrence {
  pattern: {
    type: 'Weekly' | 'AbsoluteMonthly' | 'RelativeMonthly' | 'AbsoluteYearly' | 'RelativeYearly' | 'Daily'
    /** Every how many days, weeks, months or years. */
    interval: number
    /** In English, such as "Monday", whatever people read. */
    daysOfWeek?: string[]
    firstDayOfWeek?: string
    dayOfMonth?: number
    /** From 1. */
    month?: number
    /** 5 is the last week of the month. */
    weekIndex?: number | string
  } | null
  range: {
    type: 'EndDate' | 'Numbered'
    startDate?: string
    /** The end of the last day, as an instant. */
    endDate?: string
    numberOfOccurrences?: number
    /** Whose days are meant. Searches also write it into the other one, and servers read either. */
    timeZone?: string
    recurrenceTimeZone?: string
    isAllDay?: boolean
  } | null
  /** Only broadcasts have them. They go back as they came. */
  time?: string
  timeZone?: string
}
