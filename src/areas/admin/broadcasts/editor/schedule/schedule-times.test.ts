import { parseDateTime } from '@internationalized/date'
import { expect, test, vi } from 'vitest'
import type { PlannedTime } from '../broadcast-session'
import { initSession } from '../session-mapper'
import { settleEndTypes } from './end-types'
import { findTimeProblems, setValidScheduleDateRange } from './schedule-times'

vi.useFakeTimers({ now: new Date('2024-05-14T08:10:00Z'), toFake: ['Date'] })

const plan = (changes: Partial<PlannedTime> = {}): PlannedTime => ({
  ...initSession(undefined, 'here').schedule.schedule,
  timeZone: 'UTC',
  ...changes,
})
const at = parseDateTime

test.each([
  ['Standard', '2024-05-20T09:00', '2024-05-20T10:30'],
  ['Standard', '2024-05-20T11:00', '2024-05-20T12:00'],
  ['Standard', '2024-05-20T23:30', '2024-05-20T23:59'],
  ['MultiDay', '2024-05-14T11:00', '2024-05-16T10:30'],
  ['MultiDay', '2024-05-20T11:00', '2024-05-21T11:00'],
] as const)('with a %s start at %s it ends at %s', (scheduleType, start, end) => {
  const moved = plan({ scheduleType, endAt: at(scheduleType === 'Standard' ? '2024-05-14T10:30' : '2024-05-16T10:30') })
  setValidScheduleDateRange(moved, at(start))
  expect(moved.endAt.toString()).toBe(`${end}:00`)
})

test.each([
  [{ startAt: at('2024-05-14T22:00'), endAt: at('2024-05-14T06:00') }, /^fine .*over midnight/],
  [{ startAt: at('2024-05-14T22:00'), endType: 'Duration', endDuration: null }, /^fine .*how long/],
  [{ startAt: at('2024-05-14T08:00'), endAt: at('2024-05-14T09:00') }, /over already.* fine$/],
  // Ten past eight in London is a quarter of a day later in Jaipur.
  [
    { startAt: at('2024-05-14T13:00'), endAt: at('2024-05-14T15:00'), timeZone: 'Asia/Kolkata' },
    /over already.* fine$/,
  ],
  [{ scheduleType: 'MultiDay', startAt: at('2024-05-15T08:00'), endAt: at('2024-05-15T23:00') }, /^fine .*later day/],
  [{ startAt: at('2024-05-15T08:00'), endAt: at('2024-05-15T09:00') }, /^fine .* fine$/],
] as const)('a time that can’t be says why: %j', (changes, problems) => {
  const { schedule } = initSession(undefined, 'here')
  const { start = 'fine', end = 'fine' } = findTimeProblems(
    { ...schedule, triggerType: 'Schedule', schedule: plan(changes) },
    true,
  )
  expect(`${start} / ${end}`).toMatch(problems)
})

test('a text has no end with which its broadcast could end', () => {
  const session = initSession(undefined, 'here')
  session.schedule.immediate.endType = 'ContentEnd'
  session.edit.contentType = 'Media'
  session.edit.contents = [{ id: 'film', source: 'library', type: 'video' }]
  settleEndTypes(session)
  expect(session.schedule.immediate.endType).toBe('ContentEnd')
  session.edit.contentType = 'Text'
  settleEndTypes(session)
  expect(session.schedule.immediate.endType).toBe('EndTime')
})
