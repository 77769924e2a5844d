import { parseDateTime } from '@internationalized/date'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { toInstant } from '~/platform/time/time-zone-helper'
import type { BookingTime, BookingTimeOptions } from './booking-time'
import { timeChoices } from './time-choices'

beforeEach(() => void vi.useFakeTimers({ now: new Date('2027-05-14T12:10:00Z'), toFake: ['Date'] }))
afterEach(() => void vi.useRealTimers())

const at = (time: string) => parseDateTime(`2027-05-${time}`)
const timeOf = (start: string, end: string, more: Partial<BookingTime> = {}): BookingTime => ({
  startDate: at(start),
  endDate: at(end),
  timeZone: 'Europe/Amsterdam',
  duration: 60,
  isAllDay: false,
  isOfficeHour: false,
  recurrence: null,
  ...more,
})
const write = ({ startDate, endDate, duration }: BookingTime) =>
  `${startDate.toString().slice(8, 16)} ${endDate.toString().slice(8, 16)} ${duration}`

// Ten past two in the afternoon, on a Friday.
const minDate = at('14T14:10')
const house = { id: 'house', startTime: '08:00', endTime: '17:00' }
const open: BookingTimeOptions = { minDate, officeHours: [house] }

describe('a time that the options don’t allow', () => {
  test.each<[string, BookingTime, BookingTimeOptions, string]>([
    ['begins now', timeOf('14T09:00', '14T10:00'), { minDate }, '14T14:00 14T15:00 60'],
    [
      'is as long as the place wants',
      timeOf('17T09:00', '17T09:30'),
      { requiredDuration: 120 },
      '17T09:00 17T11:00 120',
    ],
    ['is as long as the place lets it', timeOf('17T09:00', '17T17:00'), { maxDuration: 120 }, '17T09:00 17T11:00 120'],
    [
      'gets shorter with the whole day gone',
      timeOf('17T00:00', '17T23:59', { isAllDay: true, duration: 'allday' }),
      { allowAllDay: false, maxDuration: 120, minDuration: 30 },
      '17T08:00 17T08:30 30',
    ],
    ['has whole days for a pass', timeOf('14T00:00', '15T00:00'), { minDate, dateOnly: true }, '14T00:00 14T23:59 60'],
    [
      'takes what is left of the office hours',
      timeOf('14T09:00', '14T09:00', { duration: 'officehours' }),
      open,
      '14T14:00 14T17:00 house',
    ],
    [
      'waits for office hours that are still being read',
      timeOf('17T09:00', '17T09:30', { duration: 'officehours' }),
      {},
      '17T09:00 17T09:30 officehours',
    ],
  ])('%s', (_, time, options, becomes) => {
    const fitting = timeChoices.open(time, options)
    expect(write(fitting)).toBe(becomes)
    expect(write(timeChoices.fit(fitting, options))).toBe(becomes)
  })

  test('stays as it is once the booking has begun', () => {
    const begun = timeOf('14T13:45', '14T15:00', { duration: 75 })
    expect(timeChoices.open(begun, { minDate, disableStartDate: true })).toEqual(begun)
  })

  test('keeps the whole days of a saved booking to the letter', () => {
    const saved = timeOf('17T00:00', '18T23:59', { isAllDay: true, duration: 'allday' })
    const options = { allowAllDay: false, event: { id: 'saved' } }
    expect(timeChoices.open(saved, options)).toEqual(saved)
  })

  test('stays what people chose when the form has been open for long', () => {
    const chosen = timeOf('14T13:00', '14T14:00')
    expect(timeChoices.fit(chosen, { minDate })).toEqual(chosen)
    expect(write(timeChoices.endAt(chosen, at('14T15:00'), { minDate }))).toBe('14T13:00 14T15:00 120')
  })
})

describe('how long', () => {
  const monday = timeOf('17T10:00', '17T11:00')
  test.each<[string, BookingTime, number | string, BookingTimeOptions, string]>([
    ['minutes count from the start', monday, 90, open, '17T10:00 17T11:30 90'],
    ['office hours begin with the opening', monday, 'house', open, '17T08:00 17T17:00 house'],
    ['today’s office hours begin now', timeOf('14T15:00', '14T16:00'), 'house', open, '14T14:00 14T17:00 house'],
    [
      'after closing another length counts',
      timeOf('14T18:00', '14T19:00'),
      'house',
      { ...open, minDate: at('14T17:30') },
      '14T17:30 14T18:00 30',
    ],
    ['a whole day ends with its last moment', monday, 'allday', open, '17T00:00 17T23:59 allday'],
    [
      'a day that is no longer whole begins in the morning',
      timeOf('17T00:00', '17T23:59', { isAllDay: true, duration: 'allday' }),
      60,
      open,
      '17T08:00 17T09:00 60',
    ],
    [
      'today it begins with the next half hour',
      timeOf('14T00:00', '14T23:59', { isAllDay: true, duration: 'allday' }),
      60,
      open,
      '14T14:30 14T15:30 60',
    ],
  ])('%s', (_, time, duration, options, becomes) => {
    expect(write(timeChoices.last(time, duration, options))).toBe(becomes)
  })

  test('lengths that run into another booking can’t be chosen, whichever come first', () => {
    const busy = [
      { startTime: at('17T15:00'), endTime: at('17T16:00') },
      { startTime: at('17T11:00'), endTime: at('17T12:00') },
    ]
    const items = timeChoices.getDurations(monday, { ...open, maxDuration: 1440, unavailableTimes: busy })
    expect(items.filter(({ disabled }) => !disabled).map(({ value }) => value)).toEqual([15, 30, 45, 60])
    expect(items.map(({ value }) => value)).toEqual(expect.arrayContaining(['house', 90, 'allday']))
  })
})

describe('another start or end', () => {
  const monday = timeOf('17T10:00', '17T11:00')
  test.each<[string, BookingTime, string]>([
    ['the end follows the start', timeChoices.startAt(monday, at('18T22:30'), open), '18T22:30 18T23:30 60'],
    ['a typed end before the start moves up', timeChoices.endAt(monday, at('17T09:00'), open), '17T10:00 17T10:30 30'],
    ['no booking ends on the day before', timeChoices.endAt(monday, at('16T12:00'), open), '17T10:00 17T11:00 60'],
    ['the length follows the end', timeChoices.endAt(monday, at('18T10:00'), open), '17T10:00 18T10:00 1440'],
    [
      'office hours are those of the new day',
      timeChoices.startAt(
        timeOf('14T14:00', '14T17:00', { duration: 'house', isOfficeHour: true }),
        at('17T14:00'),
        open,
      ),
      '17T08:00 17T17:00 house',
    ],
    [
      'who comes later leaves with the others',
      timeChoices.startAt(
        timeOf('17T08:00', '17T17:00', { duration: 'house', isOfficeHour: true }),
        at('17T10:00'),
        open,
      ),
      '17T10:00 17T17:00 house',
    ],
  ])('%s', (_, time, becomes) => expect(write(time)).toBe(becomes))

  test('nine o’clock stays nine o’clock when the clocks change, and a short day is whole', () => {
    const saturday = { ...timeOf('17T09:00', '17T10:00'), startDate: parseDateTime('2027-03-27T09:00') }
    const booked = { ...saturday, endDate: parseDateTime('2027-03-27T17:00') }
    const sunday = timeChoices.startAt(booked, parseDateTime('2027-03-28T09:00'), {})
    expect(toInstant(sunday.startDate, sunday.timeZone).toISOString()).toBe('2027-03-28T07:00:00.000Z')
    expect(sunday.endDate.toString()).toBe('2027-03-28T17:00:00')
    const { startDate, endDate } = timeChoices.last(sunday, 'allday', {})
    expect([startDate, endDate].map((date) => toInstant(date, sunday.timeZone).toISOString())).toEqual([
      '2027-03-27T23:00:00.000Z',
      '2027-03-28T21:59:59.999Z',
    ])
  })
})

describe('another time zone', () => {
  test.each([
    ['keeps what the clocks show', '17T09:00', '17T09:00'],
    ['begins later where that has passed', '14T15:00', '14T17:30'],
  ])('%s', (_, start, becomes) => {
    const time = timeChoices.startAt(timeOf('17T09:00', '17T10:00'), at(start), { minDate })
    const moved = timeChoices.moveToZone(time, 'Asia/Kolkata', { minDate })
    expect(moved.startDate.toString()).toBe(`2027-05-${becomes}:00`)
  })

  test('this morning can still be booked in New York', () => {
    const moved = timeChoices.moveToZone(timeOf('14T15:00', '14T16:00'), 'America/New_York', { minDate })
    const nowThere = { minDate: at('14T08:10') }
    expect(write(timeChoices.startAt(moved, at('14T09:00'), nowThere))).toBe('14T09:00 14T10:00 60')
  })
})

test('a series moves along with its first day, and ends where the rule says', () => {
  const recurrence: BookingTime['recurrence'] = {
    pattern: { type: 'Weekly', interval: 1, daysOfWeek: ['Monday'] },
    range: { type: 'EndDate', endDate: '2027-06-30T21:59:59.999Z', timeZone: 'Europe/Amsterdam' },
  }
  const monday = timeOf('17T10:00', '17T11:00', { recurrence })
  const options = { recurrenceRule: { maxDate: parseDateTime('2027-06-15T12:00') } }
  const saved = { ...options, event: { id: 'series', recurrence } }
  expect(timeChoices.fit(monday, saved).recurrence).toBe(recurrence)
  expect(timeChoices.fit(monday, { ...options, event: null }).recurrence?.range?.endDate).toBe(
    '2027-06-15T21:59:59.999Z',
  )
  expect(timeChoices.startAt(monday, at('18T10:00'), options).recurrence).toMatchObject({
    pattern: { daysOfWeek: ['Tuesday'] },
    range: { endDate: '2027-06-15T21:59:59.999Z' },
  })
})
