/*
 * Checks the lengths offered for a booking and the limits that a place's rules set. The first two
 * tests compare lists built from plain arguments; the last starts an instance with places and
 * rules, and reads the limits back by the place's id.
 */
import { parseDateTime } from '@internationalized/date'
import { expect, test } from 'vitest'
import { fromNow } from '~instance/core/times'
import { place } from '~instance/places/place'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations } from '~/testing/people'
import { browseReservationUIService } from '../browse-reservation-ui-service'
import type { ReservationRule } from '../rules/reservation-rule'

const { getDurationItems, getResourceReservableDuration } = browseReservationUIService
const labelsOf = (...limits: Parameters<typeof getDurationItems>) =>
  getDurationItems(...limits)
    .map(({ label }) => label)
    .join()

// From 0 to 120 the steps are 15 minutes up to 90; then 105 is cut down to 60, which is there
// already, so the next one is 120. With 100 as the shortest, 100 itself is added although it is no
// step. "allday" becomes NaN and drops out of the comparison with 0.
test.each<[string, Parameters<typeof getDurationItems>, string]>([
  [
    'two hours at most',
    [0, 120],
    '15 minutes,30 minutes,45 minutes,1 hour,1 hour 15 minutes,1 hour 30 minutes,2 hours',
  ],
  ['at least half a day', [720, null], '12 hours,All day'],
  ['a shortest length of its own', [100, 180], '1 hour 40 minutes,2 hours,3 hours'],
  ['the present length too', [60, 90, 80], '1 hour,1 hour 15 minutes,1 hour 20 minutes,1 hour 30 minutes'],
  ['but not against the rules', [60, 60, 80], '1 hour'],
  ['one that is a word', [60, 60, 'allday'], '1 hour'],
  ['longer than a day', [2880, 2880], '2 days,All day'],
])('offers %s', (_, limits, labels) => expect(labelsOf(...limits)).toBe(labels))

test('office hours come first, at their own times on the day of the booking', () => {
  // One closes the same day, one a second before midnight, whose 899.98 minutes round to 900, and
  // one before it opens, so its end moves to the next day: 22:00 to 06:00 is 480 minutes.
  const hours = [
    { id: 'day', startTime: '08:30', endTime: '17:00' },
    { id: 'late', startTime: '09:00:00', endTime: '23:59:59' },
    { id: 'night', startTime: '22:00', endTime: '06:00' },
  ]
  // Limits and present length are all 60, which leaves one length after the office hours. The
  // booking's 11:00 must not show up in their times.
  const items = getDurationItems(60, 60, 60, parseDateTime('2026-03-29T11:00'), hours)
  // `join` writes undefined as nothing, so the plain hour ends in two spaces.
  expect(
    items.map(({ value, label, duration, startTime, endTime }) =>
      [value, label, duration, startTime?.toString(), endTime?.toString()].join(' '),
    ),
  ).toEqual([
    'day Office hours (8:30 AM - 5 PM) 510 2026-03-29T08:30:00 2026-03-29T17:00:00',
    'late Office hours (9 AM - 12 AM) 900 2026-03-29T09:00:00 2026-03-29T23:59:59',
    'night Office hours (10 PM - 6 AM) 480 2026-03-29T22:00:00 2026-03-30T06:00:00',
    '60 1 hour 60  ',
  ])
})

test('a limit for this week says nothing about next month, and the nearest one counts', async () => {
  const limit = (minutes: number, changes: Partial<ReservationRule> = {}): ReservationRule => ({
    id: `${minutes}`,
    category: 'Constraint',
    type: 'MaxReservationDuration',
    value: { minutes },
    ...changes,
  })
  // Begins yesterday, so that today is well inside it.
  const thisWeek = { startDate: fromNow({ days: -1 }), endDate: fromNow({ days: 6 }) }
  const attic = place({
    name: 'Attic',
    locationId: harbourHouse.id,
    reservationRules: [limit(60, { ruleActiveDateRange: thisWeek })],
  })
  const house = { ...harbourHouse, reservationRules: [limit(240)] }
  // Leaves out the original house, so that the one with a rule is the only one with its id.
  const others = locations.filter(({ id }) => id !== house.id)
  await startInstance({ locations: [house, ...others], places: [attic], as: jonas })
  const lengthIn = async (days: number) =>
    (await getResourceReservableDuration(attic.id, new Date(fromNow({ days })))).maxDuration
  // Today both rules hold and the attic's 60 wins over the house's 240. In 30 days the attic's has
  // run out, and the house's is left.
  expect([await lengthIn(0), await lengthIn(30)]).toEqual([60, 240])
  await expect(getResourceReservableDuration('gone')).rejects.toThrow()
})
