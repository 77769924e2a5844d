import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { timeZoneHelper } from '~/platform/time/time-zone-helper'
import { browseReservationUIService } from '../browse-reservation-ui-service'

const { getDateLabel, getTimeLabel, getTimeZoneLabel } = browseReservationUIService

/** A Thursday. */
beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 4, 14, 9) }))
afterEach(() => void vi.useRealTimers())

test.each([
  ['yesterday until tomorrow', [13, 15], 'Today'],
  ['earlier today', [14, 14], 'Today'],
  ['on Saturday', [16, 16], 'This week'],
  ['on Sunday', [17, 17], 'Next week'],
  ['on the last Sunday of the month', [31, 31], 'This month'],
  ['in two months', [14 + 61, 14 + 61], 'July'],
  ['yesterday', [13, 13], 'May'],
  ['next year', [14 + 365, 14 + 365], '2027'],
  ['last year', [14 - 365, 14 - 365], '2025'],
])('something %s is listed under its heading', (_, [first = 0, last = 0], heading) =>
  expect(getDateLabel(new Date(2026, 4, first, 8), new Date(2026, 4, last, 10))).toBe(heading),
)

test('only zones of other places are named', () => {
  const own = timeZoneHelper.getCurrentTimeZone().value
  expect([getTimeZoneLabel(own, true), getTimeZoneLabel(undefined), getTimeZoneLabel('Asia/Kolkata')]).toEqual([
    '',
    '',
    '(Kolkata)',
  ])
  expect(getTimeZoneLabel('America/New_York', true, '2026-01-14T12:00:00Z')).toBe('(GMT -5:00) New York')
  expect(getTimeZoneLabel('Shire')).toBe('(Shire)')
  expect(getTimeLabel('2026-05-14T14:00:00Z', '2026-05-14T15:00:00Z', 'Asia/Kolkata')).toBe(
    'Today at 7:30 PM - 8:30 PM',
  )
})
