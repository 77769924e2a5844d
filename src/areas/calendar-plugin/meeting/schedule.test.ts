import { expect, test } from 'vitest'
import { timesOf } from '~/data/reservations/availability/reservable-search'
import { readSchedule } from './schedule'

const at = (day: number, hour = 0, minute = 0) => new Date(2026, 5, day, hour, minute)
const lastMoment = (day: number) => new Date(at(day + 1).getTime() - 1)

test.each([
  ['an hour', { start: at(2, 10), end: at(2, 11) }, [at(2, 10), at(2, 11)]],
  ['over midnight', { start: at(2, 22), end: at(3) }, [at(2, 22), at(3)]],
  ['three whole days', { start: at(2), end: at(5), isAllDay: true }, [at(2), lastMoment(4), true]],
  [
    'the same, with an end on the last day',
    { start: at(2), end: at(4, 23, 59), isAllDay: true },
    [at(2), lastMoment(4), true],
  ],
  ['a day that nobody calls whole', { start: at(2), end: at(3) }, [at(2), lastMoment(2), true]],
  ['a whole day without an end', { start: at(2), end: at(2), isAllDay: true }, [at(2), lastMoment(2), true]],
])('places are looked for by the time of the meeting: %s', (_, schedule, [startat, endat, isAllDay]) =>
  expect(timesOf(readSchedule(schedule))).toEqual({ startat, endat, ...(isAllDay && { IsAllDayEvent: true }) }),
)
