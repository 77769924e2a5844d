import { getLocalTimeZone, today } from '@internationalized/date'
import { expect, test } from 'vitest'
import { readFolderDates, writeFolderDates } from './folder-dates'

const now = today(getLocalTimeZone())
const daysAgo = (days: number) => now.subtract({ days })

test.each([
  ['1d', now, now],
  ['2d', daysAgo(1), daysAgo(1)],
  ['7D', daysAgo(6), now],
  ['30d', daysAgo(29), now],
])('%s', (text, start, end) => {
  expect(readFolderDates(text)).toEqual({ start, end })
  expect(writeFolderDates({ start, end })).toBe(text.toLowerCase())
})

test('certain days are written one after the other, and what isn’t a day is none', () => {
  const range = writeFolderDates({
    start: now.set({ year: 2024, month: 1, day: 5 }),
    end: now.set({ year: 2024, month: 2, day: 29 }),
  })
  expect(range).toBe('05012024:29022024')
  expect(writeFolderDates(readFolderDates(range))).toBe(range)
  expect(writeFolderDates({ start: daysAgo(1), end: now })).toMatch(/^\d{8}:\d{8}$/)
  for (const text of [null, '', '05012024', '31022024:01032024', '1:2:3'])
    expect(writeFolderDates(readFolderDates(text))).toBeNull()
})
