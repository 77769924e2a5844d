import { expect, test } from 'vitest'
import { createTimeSlotHelpers, formatMonthDay, formatMonthDayYear, type TimeOfDay } from './time-slots'

const at = (hour: number, minute: number): TimeOfDay => ({ hour, minute, second: 0 })

test('a day has 48 half hours, and those that are over are left out or can’t be chosen', () => {
  const all = createTimeSlotHelpers().generateTimeItems()
  expect([all.length, all[0]?.key, all.at(-1)?.label]).toEqual([48, '00:00', '11:30 PM'])
  const [left, shown] = [false, true].map((displayPastTime) =>
    createTimeSlotHelpers({ minTime: at(9, 30), displayPastTime }).generateTimeItems(),
  )
  expect(left?.[0]).toMatchObject({ key: '09:30', disabled: false })
  expect([shown?.length, shown?.filter(({ disabled }) => disabled).at(-1)?.key]).toEqual([48, '09:00'])
})

test.each([
  [15, at(10, 0), at(10, 0), false],
  [15, at(10, 1), at(10, 15), false],
  [15, at(10, 50), at(11, 0), false],
  [30, at(23, 45), at(0, 0), true],
  [1, at(23, 45), at(23, 45), false],
])('every %i minutes, the next slot is the right one, on its own day', (interval, time, next, isNextDay) => {
  expect(createTimeSlotHelpers({ interval }).roundUpToTimeInterval(time)).toEqual({ ...next, isNextDay })
})

test('days are written without a leading zero', () => {
  const day = new Date(2027, 2, 3)
  expect([formatMonthDay(day, 'en', 'short'), formatMonthDayYear(day, 'en')]).toEqual(['Mar 3', 'March 3, 2027'])
})
