import { parseDateTime } from '@internationalized/date'
import { afterEach, describe, expect, test, vi } from 'vitest'
import { toInstant } from '~/platform/time/time-zone-helper'
import { type ChosenRange, completeRange, isEndTaken, isStartTaken, moveEnd, moveStart } from './reservation-range'

afterEach(() => void vi.useRealTimers())

const rangeOf = (start: string, end: string) => ({ startDate: parseDateTime(start), endDate: parseDateTime(end) })
const write = ({ startDate, endDate }: ChosenRange) => `${startDate.toString()} ${endDate.toString()}`

describe('a range to begin with', () => {
  test('is the next half hour, by the clocks of the place', () => {
    vi.useFakeTimers({ now: new Date('2027-05-14T04:37:00Z') })
    expect(write(completeRange({ timeZone: 'Asia/Kolkata' }, {}))).toBe('2027-05-14T10:30:00 2027-05-14T11:00:00')
  })

  const may = (start: string, end: string) => rangeOf(`2027-05-${start}`, `2027-05-${end}`)
  const minDate = parseDateTime('2027-05-14T14:10')
  test.each([
    { why: 'too early a time', range: may('14T09:00', '14T11:00'), becomes: may('14T14:00', '14T16:00') },
    { why: 'too early a day', range: may('12T15:00', '12T16:00'), becomes: may('14T14:00', '14T15:00') },
    {
      why: 'too early a whole day',
      range: may('12T00:00', '12T23:59:59'),
      options: { dateOnly: true },
      becomes: may('14T00:00', '14T23:59:59'),
    },
    {
      why: 'a booking that has begun',
      range: may('14T13:45', '14T15:00'),
      options: { disableStartDate: true },
      becomes: may('14T13:45', '14T15:00'),
    },
    { why: 'a later day', range: may('15T09:00', '15T09:20'), becomes: may('15T09:00', '15T09:20') },
  ])('moves or keeps $why', ({ range, options, becomes }) => {
    expect(write(completeRange(range, { minDate, ...options }))).toBe(write(becomes))
  })
})

describe('moving', () => {
  test.each([
    {
      why: 'over midnight',
      from: ['2027-05-14T22:00', '2027-05-15T01:00'],
      to: '2027-05-15T22:00',
      end: '2027-05-16T01:00',
    },
    // On 28 March the clocks in Berlin go from two to three.
    {
      why: 'on a short day',
      from: ['2027-03-27T00:00', '2027-03-27T23:59'],
      to: '2027-03-28T00:00',
      end: '2027-03-28T23:59',
    },
  ])('the start keeps the length $why', ({ from: [start = '', first = ''], to, end }) => {
    const moved = moveStart(rangeOf(start, first), parseDateTime(to), {})
    expect(write(moved)).toBe(write(rangeOf(to, end)))
  })

  test.each([
    { to: '2027-05-13T17:00', end: '2027-05-15T09:00', why: 'ignores a day before the start' },
    { to: '2027-05-14T09:00', end: '2027-05-14T10:45', why: 'is half an hour after the start when it would be before' },
    { to: '2027-05-14T11:07', end: '2027-05-14T11:07', why: 'takes any minute' },
  ])('the end $why', ({ to, end }) => {
    const range = rangeOf('2027-05-14T10:15', '2027-05-15T09:00')
    expect(moveEnd(range, parseDateTime(to)).endDate.toString()).toBe(`${end}:00`)
  })
})

test('bookings may touch busy times, not reach into them', () => {
  const busy = { startTime: parseDateTime('2027-05-14T10:00'), endTime: parseDateTime('2027-05-14T11:00') }
  const taken = (isTaken: typeof isStartTaken) =>
    ['09:30', '10:00', '10:30', '11:00'].filter((time) =>
      isTaken(parseDateTime(`2027-05-14T${time}`), { unavailableTimes: [busy] }),
    )
  expect(taken(isStartTaken)).toEqual(['10:00', '10:30'])
  expect(taken(isEndTaken)).toEqual(['10:30'])
})

test('nine o’clock in Jaipur is nine o’clock there', () => {
  const { startDate } = completeRange(
    { ...rangeOf('2027-05-14T09:00', '2027-05-14T10:00'), timeZone: 'Asia/Kolkata' },
    {},
  )
  expect(toInstant(startDate, 'Asia/Kolkata').toISOString()).toBe('2027-05-14T03:30:00.000Z')
})
