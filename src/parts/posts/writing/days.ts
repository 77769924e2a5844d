import { type CalendarDate, parseDate, parseTime, type Time } from '@internationalized/date'

/** Days and times are texts while a post is written, and empty ones until somebody has chosen. */
export const toDay = (text: string): CalendarDate | null => (text ? parseDate(text) : null)
export const toTimeOfDay = (text: string): Time | null => (text ? parseTime(text) : null)
export const fromDay = (day: CalendarDate | null): string => day?.toString() ?? ''
/** To the minute. */
export const fromTimeOfDay = (time: Time | null): string => time?.toString().slice(0, 5) ?? ''
