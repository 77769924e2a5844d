/*
 * Pins the exact English wording that rules are given, by comparing whole sentences. The tables
 * feed a type and a value, or a list of daypartings, straight into the helper's functions, which
 * are taken off the object and called on their own. Checkpoints and booking errors are tested with
 * whole rules, because there the category decides which wording is chosen.
 */
import { expect, test } from 'vitest'
import type { ReservationRule, RuleValue } from './reservation-rule'
import { getConstraintErrorLabel, reservationRuleHelper } from './rule-labels'

const { getConstraintLabel, getDaypartingLabel, getReservationRuleLabel } = reservationRuleHelper
const weekdays = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday']

// The rows cover the turns the wording can take: 120 minutes become "2 hours", 0 minutes mean no
// limit, and the seconds of "08:00:00" are dropped. The last row has a type that isn't in the
// table of sentences, so it gets the general one.
test.each<[string, RuleValue, string]>([
  ['MaxReservationDuration', { minutes: 120 }, 'Book at most 2 hours.'],
  ['MaxReservationDuration', { minutes: 0 }, 'Reservations can be as long as you like.'],
  ['MaxAdvanceBooking', { minutes: 14 * 1440 }, 'Book at most 2 weeks ahead.'],
  ['MaxCapacity', { capacity: 50 }, 'At most 50% of the seats can be taken.'],
  ['RecurrenceReservationRule', { maxOccurrences: 10, maxLength: 28 }, 'Book a series of at most 10, within 4 weeks.'],
  [
    'InPersonQRCodeActions',
    { actions: ['Create', 'End'] },
    'Scan the code at the place to book it or end a reservation.',
  ],
  [
    'RestrictedTimes',
    { daypartings: [{ days: weekdays, startTime: '08:00:00', endTime: '18:00:00' }] },
    'Only available on weekdays (08:00 - 18:00).',
  ],
  ['VisitorMultiCheckIn', { enabled: false }, 'Visitors can check in only once.'],
  ['ConcurrentReservationRule', { maxReservations: 3 }, 'Have at most 3 reservations at a time.'],
  [
    'AllowVisitorDropIn',
    { isAllowed: true, confirmation: 'Gatekeeper', timeoutAction: 'Cancel' },
    'Visitors can come without an invitation, if reception lets them in in time.',
  ],
  [
    'ZombieEventRule',
    { action: 'AutoCancelIfNoVirtualConference', skipEventAutoCount: 3, checkinAction: 'StartMeeting' },
    'Reservations to which nobody comes are canceled, unless people meet online. A series ends after 3 missed dates. The meeting starts when somebody checks in.',
  ],
  ['Approval', {}, 'Somebody has to approve the reservation.'],
  ['FromTomorrow', {}, 'A rule of this place says no.'],
])('a rule of type %s says %o', (type, value, label) => expect(getConstraintLabel({ type, value })).toBe(label))

// Names for groups of days depend on their order: Saturday before Sunday gives "weekends", while
// Sunday before Saturday is written out day by day. Equal start and end times read as the whole
// day.
test.each([
  [[{ days: ['sunday', 'saturday'], startTime: '00:00', endTime: '00:00' }], 'Sunday & Saturday (All day)'],
  [
    [
      { days: ['monday', 'wednesday', 'friday'], startTime: '09:00', endTime: '17:00' },
      { days: ['saturday', 'sunday'], startTime: '10:00', endTime: '12:00' },
    ],
    'Monday, Wednesday & Friday (09:00 - 17:00), weekends (10:00 - 12:00)',
  ],
])('writes times of the week', (daypartings, times) => {
  expect(getDaypartingLabel(daypartings)).toBe(`Only available on ${times}`)
})

test('a checkpoint names what has to be done', () => {
  // Without a checkpoint value the rule counts for every reservation.
  const rule = { id: 'rule', category: 'Checkpoint', type: 'Notice' }
  expect(getReservationRuleLabel(rule)).toBe('Every reservation requires a notice to be read.')
  // The menu's name wins over the wording for the type Service, and OnDemand turns "Every
  // reservation" into "Where chosen".
  const lunch = { ...rule, type: 'Service', checkpoint: 'OnDemand', value: { menuName: 'Lunch' } }
  expect(getReservationRuleLabel(lunch)).toBe('Where chosen, a reservation requires an order from “Lunch”.')
  expect(getDaypartingLabel([])).toBeNull()
})

test.each<[Partial<ReservationRule>, string]>([
  [{ category: 'Checkpoint', name: '<b>Shoes</b>' }, "'<b>Shoes</b>' checkpoint can’t be completed in time."],
  [{ category: 'Checkpoint' }, 'A checkpoint can’t be completed in time.'],
  [{ type: 'MinAdvanceBooking', value: { minutes: 60 } }, 'Book at least 1 hour ahead.'],
])('a booking against %o fails, since: %s', (changes, label) => {
  // The changes come last, so a row names just what differs from a constraint of type Notice.
  const reservationRule = { id: 'rule', category: 'Constraint', type: 'Notice', ...changes }
  // The markup in the first row comes back unchanged: the label is plain text and nothing in it is
  // escaped here.
  expect(getConstraintErrorLabel({ reservationRule })).toBe(label)
  // An error that names no rule gets no label, so the caller has to have another text ready.
  expect(getConstraintErrorLabel({ message: 'No' })).toBeUndefined()
})
