import { parseDate } from '@internationalized/date'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { autogenerateCaption } from './caption'
import {
  type EventTimes,
  findTimeProblem,
  moveStartDate,
  moveStartTime,
  readEventTimes,
  writeEventTimes,
} from './event-times'
import { getFeaturedEndDate, notFeatured, readFeaturing, writeFeaturing } from './featuring'

beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date('2024-05-31T12:00:00Z') }))
afterEach(() => void vi.useRealTimers())

const paragraphs = (...lengths: number[]) => lengths.map((length) => `<p>${'x'.repeat(length)}</p>`).join('')

test.each([
  ['a long first paragraph is cut off', 'Text', paragraphs(600), `${'x'.repeat(500)}...`],
  ['an event has less room', 'Event', paragraphs(300), `${'x'.repeat(240)}...`],
  [
    'a paragraph that is too long is left out',
    'Image',
    paragraphs(100, 200, 50),
    `${'x'.repeat(100)}\r\n${'x'.repeat(50)}`,
  ],
  ['without paragraphs the words count', 'Text', '<ul><li>One</li></ul>', 'One'],
])('%s', (_, postType, html, caption) => expect(autogenerateCaption({ html, text: 'One' }, postType)).toBe(caption))

test('a post is featured until the end of the week or month of tomorrow', () => {
  const until = (choice: 'Week' | 'Month') =>
    getFeaturedEndDate({ ...notFeatured, isFeatured: true, choice })?.toString()
  expect([until('Week'), until('Month')]).toEqual(['2024-06-01', '2024-06-30'])
  expect(writeFeaturing({ ...notFeatured, isFeatured: true, choice: 'Month' }).schedule?.endDate).toBe(
    '2024-06-30T23:59:59',
  )
  expect(writeFeaturing(notFeatured)).toMatchObject({ isEnabled: false, schedule: { startDate: null, endDate: null } })
})

test('a featuring that is over ends today at the earliest', () => {
  const read = readFeaturing({
    isEnabled: true,
    schedule: { endDate: '2024-05-03T23:59:59Z', timeZone: 'Europe/Oslo' },
  })
  expect(read).toMatchObject({ choice: 'Custom', lastDay: '2024-05-31', timeZone: 'Europe/Oslo' })
})

const event: EventTimes = {
  allDay: false,
  startDate: '2024-07-01',
  endDate: '2024-07-01',
  startTime: '09:00',
  endTime: '10:00',
  timeZone: 'Europe/London',
  isEdit: false,
}

test.each([
  ['22:30', '23:30'],
  ['23:15', '23:59'],
])('an hour from %s ends at %s', (startTime, endTime) => {
  expect(moveStartTime(event, startTime)).toEqual({ startTime, endTime })
})

test('the last day follows the first one', () => {
  const days = { ...event, allDay: true, endDate: '2024-07-03' }
  expect(moveStartDate(days, '2024-07-02').endDate).toBe('2024-07-03')
  expect(moveStartDate(days, '2024-07-05').endDate).toBe('2024-07-05')
  expect(moveStartDate(event, '2024-06-05').endDate).toBe('2024-06-05')
})

test.each([
  ['fits', {}, false],
  ['ends when it begins', { endTime: '09:00' }, true],
  ['was yesterday', { startDate: '2024-05-30', endDate: '2024-05-30' }, true],
  ['was yesterday, and is corrected', { startDate: '2024-05-30', endDate: '2024-05-30', isEdit: true }, false],
  ['is over today', { startDate: '2024-05-31', endDate: '2024-05-31' }, true],
  ['goes on today', { startDate: '2024-05-31', endDate: '2024-05-31', endTime: '18:00' }, false],
  ['lasts all of today', { allDay: true, startDate: '2024-05-31', endDate: '2024-05-31' }, false],
  ['has no end', { endTime: '' }, true],
])('an event that %s', (_, changes, hasProblem) => {
  expect(findTimeProblem({ ...event, ...changes }) !== undefined).toBe(hasProblem)
})

test('an event keeps its own clock, wherever it is corrected, and whole days are the same everywhere', () => {
  const sent = writeEventTimes(event)
  expect(sent).toEqual({ isAllDay: false, startAt: '2024-07-01T08:00:00.000Z', endAt: '2024-07-01T09:00:00.000Z' })
  const read = readEventTimes({ ...sent, timeZone: 'Europe/London' }, 'Asia/Kolkata')
  expect(read).toEqual({ ...event, isEdit: true })
  expect(writeEventTimes({ ...event, allDay: true, endDate: parseDate('2024-07-03').toString() })).toEqual({
    isAllDay: true,
    startAt: '2024-07-01T00:00:00.000Z',
    endAt: '2024-07-03T00:00:00.000Z',
  })
})
