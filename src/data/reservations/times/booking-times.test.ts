/*
 * Checks how wall clock times become moments and back, how a time written as text lands on a day,
 * and when passes end.
 */
import { parseDateTime } from '@internationalized/date'
import { expect, test } from 'vitest'
import { browseReservationUIService } from '../browse-reservation-ui-service'

const { convertLocalToTimeZone, convertTimeZoneToLocal, createDateFromTimeString, getBuildingDurationEndDate } =
  browseReservationUIService

// Nine o'clock at 5.5 hours ahead is 9:00 less 5:30, so 03:30 in UTC. Zero counts as a zone, UTC,
// and not as a missing one.
test.each([
  ['America/New_York', '2026-01-14T14:00:00.000Z'],
  ['Eastern Standard Time', '2026-01-14T14:00:00.000Z'],
  ['Asia/Kolkata', '2026-01-14T03:30:00.000Z'],
  [5.5, '2026-01-14T03:30:00.000Z'],
  [0, '2026-01-14T09:00:00.000Z'],
])('nine o’clock in %s is a moment, and is shown as nine o’clock again', (zone, moment) => {
  const nine = parseDateTime('2026-01-14T09:00')
  const sent = convertLocalToTimeZone(nine, zone)
  expect(sent.toISOString()).toBe(moment)
  expect(convertTimeZoneToLocal(sent, zone).toString()).toBe('2026-01-14T09:00:00')
})

// The moment is read on the device's own clocks and turned back by the same clocks, so it comes
// out unchanged.
test.each([undefined, null, '', 'Middle-earth/Shire'])(
  'without a zone that anybody knows, %s, nothing moves',
  (zone) => {
    const date = new Date('2026-01-14T09:00:00Z')
    expect(convertLocalToTimeZone(date, zone)).toEqual(date)
  },
)

// Hours are added to a midnight that has no zone, so a skipped hour doesn't shift them. "8" has no
// minutes, and 13:45 stays.
test.each([
  ['08:30', '2026-03-29T08:30:00'],
  ['08:30:15', '2026-03-29T08:30:15'],
  ['24:00', '2026-03-30T00:00:00'],
  ['8', '2026-03-29T13:45:00'],
])('"%s" on the day on which clocks change is %s', (text, expected) =>
  expect(createDateFromTimeString(parseDateTime('2026-03-29T13:45'), text).toString()).toBe(expected),
)

// 13 May 2026 is a Wednesday, day 3, so 7 - 3 = 4 days lead to Sunday the 17th. From that Sunday,
// day 0, it is a full 7 days. "30" is no pass, and the start comes back as it was.
test.each([
  ['daypass', '2026-05-13', '2026-05-13T23:59:59.999'],
  ['weekpass', '2026-05-13', '2026-05-17T23:59:59.999'],
  ['weekpass', '2026-05-17', '2026-05-24T23:59:59.999'],
  ['monthpass', '2026-02-03', '2026-02-28T23:59:59.999'],
  ['30', '2026-05-13', '2026-05-13T10:00:00'],
])('a %s from %s on holds until %s', (duration, day, end) =>
  expect(getBuildingDurationEndDate(parseDateTime(`${day}T10:00`), duration).toString()).toBe(end),
)
