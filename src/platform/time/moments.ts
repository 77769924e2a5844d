import type { Dayjs } from 'dayjs'

/** A moment. A text without a zone is read as the device's own time. */
export type DateInput = Date | Dayjs | number | string

/** In milliseconds: now when missing, NaN for what is no date. */
export const readMoment = (date: DateInput = Date.now()): number =>
  typeof date === 'string' ? Date.parse(isDay(date) ? `${date}T00:00` : date.replace(blank, 'T')) : date.valueOf()

/** A date without a time: that day everywhere. Browsers alone would take it for the day in London. */
export const isDay = (date: DateInput | undefined): boolean =>
  typeof date === 'string' && /^\d{4}-\d\d(?:-\d\d)?$/.test(date)

/** Not every browser reads "2025-03-05 14:30". */
const blank = /(?<=^\d{4}-\d\d-\d\d) (?=[\d:.]+$)/
