import { parseDateTime, resetLocalTimeZone, setLocalTimeZone } from '@internationalized/date'
import { afterEach, describe, expect, it, vi } from 'vitest'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { ReservationEvent } from '../bookings/reservation'
import { type CalendarViewType, calculateNowPosition, initDayTimeSlots, initMonthTimeSlots } from './calendar-days'
import { createCalendarFilters } from './calendar-filters'
import { processCalendarEvents } from './calendar-layout'

function moveTo(zone: string): void {
  vi.stubEnv('TZ', zone)
  setLocalTimeZone(zone)
}

afterEach(() => {
  vi.unstubAllEnvs()
  resetLocalTimeZone()
  vi.useRealTimers()
})

const event = (startAt: string, endAt: string, more: Partial<ReservationEvent> = {}): ReservationEvent => ({
  _dtoType: 'reservationEvent',
  id: startAt,
  title: 'Firing',
  startAt: new Date(startAt).toISOString(),
  endAt: new Date(endAt).toISOString(),
  resources: [],
  organizer: null,
  attendees: [],
  checkpoints: [],
  completedCheckpoints: [],
  reservableResults: [],
  ...more,
})

function layOut(item: ReservationEvent, day: string, viewType: CalendarViewType) {
  const date = parseDateTime(`${day}T08:00`)
  const filters = createCalendarFilters(ReservationEnums.CalendarSource.Concierge, { date, viewType })
  return processCalendarEvents([item], filters, 'kiln')
}

const hours = (time: string) => new Date(time).toString().slice(16, 21)

describe('the place of a booking', () => {
  it('is its share of the day', () => {
    const [shown] = layOut(event('2021-10-14T09:00', '2021-10-14T10:30'), '2021-10-14', 'day').events
    expect(shown?.style).toEqual({ top: '37.5%', height: '6.25%', 'max-height': '6.25%' })
  })

  it.each([
    ['2026-03-29', 23],
    ['2026-10-25', 25],
  ])('is at its hour when the clocks change on %s', (day, length) => {
    moveTo('Europe/Amsterdam')
    const slots = initDayTimeSlots(parseDateTime(`${day}T08:00`))
    const [shown] = layOut(event(`${day}T17:00`, `${day}T18:00`), day, 'day').events
    const index = slots.findIndex(({ startTime }) => startTime.getHours() === 17)
    expect(slots).toHaveLength(length)
    expect(Number.parseFloat(shown?.style?.top ?? '')).toBeCloseTo((index / length) * 100)
  })

  it('is one day for all-day bookings from other time zones', () => {
    moveTo('Europe/Amsterdam')
    const inJaipur = event('2026-05-14T00:00+05:30', '2026-05-14T23:59:59.999+05:30', {
      isAllDay: true,
      startTimeZone: 'Asia/Kolkata',
    })
    const { eventGroups } = layOut(inJaipur, '2026-05-14', 'week')
    expect(eventGroups.map(({ date }) => date.getDate())).toEqual([14])
    expect(layOut(inJaipur, '2026-05-14', 'day').events[0]?.style?.top).toBe('0%')
  })
})

describe('a booking over midnight', () => {
  const firing = event('2021-10-11T22:00', '2021-10-13T02:00')

  it('has a piece on each day, which knows the whole', () => {
    const { eventGroups } = layOut(firing, '2021-10-12', 'week')
    const pieces = eventGroups.flatMap(({ events }) => events)
    expect(pieces.map(({ startAt, endAt, isAllDay = false }) => [hours(startAt), hours(endAt), isAllDay])).toEqual([
      ['22:00', '23:59', false],
      ['00:00', '23:59', true],
      ['00:00', '02:00', false],
    ])
    expect(pieces.map(({ originalEvent }) => originalEvent?.startAt)).toEqual(Array(3).fill(firing.startAt))
  })

  it('stays as it was, so that it can be placed again', () => {
    const before = structuredClone(firing)
    const first = layOut(firing, '2021-10-12', 'day')
    expect(layOut(firing, '2021-10-12', 'day')).toEqual(first)
    expect(firing).toEqual(before)
  })

  it('ends with the last day on show, and isn’t there on a day that begins as it ends', () => {
    expect(layOut(event('2021-10-15T12:00', '2021-10-19T12:00'), '2021-10-15', 'week').eventGroups).toHaveLength(2)
    expect(layOut(event('2021-10-13T22:00', '2021-10-14T00:00'), '2021-10-14', 'week').eventGroups).toHaveLength(1)
  })
})

it('counts a month from the week of the chosen day, for days and for now', () => {
  vi.useFakeTimers({ now: new Date('2021-10-14T12:00'), toFake: ['Date'] })
  const date = parseDateTime('2021-10-14T08:00')
  expect(initMonthTimeSlots(date)).toHaveLength(22)
  const [group] = layOut(event('2021-10-14T09:00', '2021-10-14T10:00'), '2021-10-14', 'month').eventGroups
  expect(group?.style.top).toBe(`${(4 / 22) * 100}%`)
  expect(calculateNowPosition('month', date)).toBe(group?.style.top)
  expect(calculateNowPosition('day', date)).toBe('50%')
  expect(calculateNowPosition('day', date.add({ days: 1 }))).toBeUndefined()
})
