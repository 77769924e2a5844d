import { type CalendarDate, endOfMonth, endOfWeek, getLocalTimeZone, parseDate, today } from '@internationalized/date'
import { getLocale } from '~/platform/texts/texts'
import { timeZoneOfDevice } from '~/platform/time/schedules'
import type { PromotingSchedule } from '../post'

/** Whether a post is among the featured ones, and until when. */
export interface Featuring {
  isFeatured: boolean
  choice: 'Week' | 'Month' | 'Custom'
  /** Of "Custom". */
  lastDay: string
  /** Kept from a post that is to be featured later, or was written elsewhere. */
  startDate: string | null
  timeZone: string
}

export const notFeatured: Featuring = { isFeatured: false, choice: 'Week', lastDay: '', startDate: null, timeZone: '' }

const thisDay = () => today(getLocalTimeZone())

/** The last day of the week, or the month, in which tomorrow lies. */
const endOfChoice = {
  Week: (): CalendarDate => endOfWeek(thisDay().add({ days: 1 }), getLocale()),
  Month: (): CalendarDate => endOfMonth(thisDay().add({ days: 1 })),
}

export function getFeaturedEndDate({ isFeatured, choice, lastDay }: Featuring): CalendarDate | undefined {
  if (!isFeatured) return undefined
  if (choice !== 'Custom') return endOfChoice[choice]()
  return lastDay ? parseDate(lastDay) : endOfWeek(thisDay(), getLocale())
}

export function writeFeaturing(featuring: Featuring): PromotingSchedule {
  const last = getFeaturedEndDate(featuring)
  const endDate = last ? `${last.toString()}T23:59:59` : null
  const { isFeatured: isEnabled, startDate, timeZone } = featuring
  if (!endDate) return { isEnabled, schedule: { timeZone: undefined, startDate: null, endDate, endAt: endDate } }
  return { isEnabled, schedule: { timeZone: timeZone || timeZoneOfDevice(), startDate, endDate, endAt: endDate } }
}

/** An end that has passed becomes today's: nobody can feature a post until yesterday. */
export function readFeaturing(sent: PromotingSchedule | undefined): Featuring {
  if (!sent?.isEnabled) return notFeatured
  const { endDate, startDate = null, timeZone } = sent.schedule ?? {}
  const stored = endDate ? parseDate(endDate.slice(0, 10)) : thisDay()
  const last = stored.compare(thisDay()) < 0 ? thisDay() : stored
  const choice = (['Month', 'Week'] as const).find((one) => endOfChoice[one]().compare(last) === 0) ?? 'Custom'
  return { isFeatured: true, choice, lastDay: last.toString(), startDate, timeZone: timeZone ?? '' }
}
