import { parseDate, toCalendarDate } from '@internationalized/date'
import { autorun } from 'mobx'
import { useEffect, useState } from 'react'
import {
  type CalendarFilters,
  type CalendarSource,
  createCalendarFilters,
} from '~/data/reservations/calendar/calendar-filters'
import { loginChoice } from '~/platform/session/login-choices'
import { toWallClock } from '~/platform/time/time-zone-helper'

/** What the calendar of a page shows. It opens on the day that was on show last, unless a night has passed since. */
export function useCalendarFilters(source: CalendarSource): CalendarFilters {
  const [filters] = useState(() => createCalendarFilters(source, readDate(lastDayOf(source).read())))
  useEffect(
    () => autorun(() => lastDayOf(source).write({ day: String(toCalendarDate(filters.date)), chosenOn: today() })),
    [filters, source],
  )
  return filters
}

/** Days, such as "2027-01-04". */
interface LastDay {
  day: string
  chosenOn: string
}

const lastDayOf = (source: CalendarSource) => loginChoice<LastDay>(`calendar day of ${source}`)
const today = () => String(toCalendarDate(toWallClock(Date.now())))

function readDate(last: LastDay | undefined) {
  if (last?.chosenOn !== today()) return {}
  const { year, month, day } = parseDate(last.day)
  return { date: toWallClock(Date.now()).set({ year, month, day }) }
}
