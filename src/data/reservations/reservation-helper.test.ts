import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { reservationHelper } from './reservation-helper'
import { reservationMapper } from './reservation-mapper'
import type { ReservationRule } from './rules/reservation-rule'

const { getCheckpointLabel, getCheckpointName, getDurations, getSessionInfo } = reservationHelper

beforeEach(() => void vi.useFakeTimers({ now: new Date('2026-05-14T09:00:00Z') }))
afterEach(() => void vi.useRealTimers())

test.each<[string, Parameters<typeof getDurations>, string]>([
  [
    'half a day',
    [null, 1440, 'UntilNextEvent'],
    '15 mins,30 mins,45 mins,1 hr,1.25 hrs,1.5 hrs,2 hrs,3 hrs,4 hrs,5 hrs,6 hrs,7 hrs,8 hrs,9 hrs,10 hrs,11 hrs,12 hrs,Until next event',
  ],
  ['three hours', [60, 180, 'AllDay'], '1 hr,1.25 hrs,1.5 hrs,2 hrs,3 hrs'],
  ['no length below the shortest', [100, 180], '2 hrs,3 hrs'],
  ['steps of their own', [0, 90, null, 40], '40 mins,1.33 hrs'],
  ['nothing', [120, 60], ''],
])('offers %s', (_, limits, labels) =>
  expect(
    getDurations(...limits)
      .map(({ label }) => label)
      .join(),
  ).toBe(labels),
)

const limit = (type: string, minutes: number, sourceType?: string): ReservationRule => ({
  id: `${type} ${sourceType}`,
  category: 'Constraint',
  type,
  value: { minutes },
  sourceType,
})
const at = (time: string) => `2026-05-14T${time}:00Z`
const event = (startAt: string, endAt: string, status = 'Active') => ({
  id: startAt,
  title: 'Call',
  startAt: at(startAt),
  endAt: at(endAt),
  status,
})

interface Door {
  own?: ReservationRule[]
  inherited?: ReservationRule[]
  currentEvent?: ReturnType<typeof event>
  nextEvent?: ReturnType<typeof event>
}

function lookAt({ own, inherited, currentEvent, nextEvent }: Door) {
  const rules = { reservationRules: own, inheritedReservationRules: inherited }
  const resource = { id: 'room', name: 'Birch', type: 'Room', ...rules }
  const info = getSessionInfo(reservationMapper.mapLinkSession({ id: 'session', resource, currentEvent, nextEvent }))
  const until = info.maxReservableAt?.toISOString().slice(11, 16)
  return [info.status, info.maxDuration, until, info.maxReservableType].join()
}

const twoHours = limit('MaxReservationDuration', 120, 'Building')

test.each<[string, Door, string]>([
  ['a free room', {}, 'Available,1440,09:00,AllDay'],
  ['a room with a limit', { inherited: [twoHours] }, 'Available,120,11:00,AllDay'],
  [
    'the nearer of two limits',
    { inherited: [twoHours, limit('MaxReservationDuration', 60, 'Floor')] },
    'Available,60,10:00,AllDay',
  ],
  [
    'a room whose own rule lifts the limit',
    { own: [limit('MaxReservationDuration', 0)], inherited: [twoHours] },
    'Available,1440,09:00,AllDay',
  ],
  ['a limit for others', { own: [{ ...twoHours, targets: [{ id: 'interns' }] }] }, 'Available,1440,09:00,AllDay'],
  ['a limit that was replaced', { inherited: [{ ...twoHours, isOverridden: true }] }, 'Available,1440,09:00,AllDay'],
  [
    'a room that is wanted at ten, with time to air it',
    { own: [limit('MinDurationBetweenReservations', 15)], nextEvent: event('10:00', '11:00') },
    'Available,45,09:45,UntilNextEvent',
  ],
  ['a room that is wanted at once', { nextEvent: event('09:15', '10:00') }, 'Unavailable,15,,UntilNextEvent'],
  [
    'a meeting that can last longer, up to the next one',
    { currentEvent: event('08:30', '09:30'), nextEvent: event('10:15', '11:00') },
    'Active,45,10:15,UntilNextEvent',
  ],
  [
    'a meeting that has used most of its time',
    { inherited: [twoHours], currentEvent: event('08:00', '09:30') },
    'Active,30,10:00,MaxAllowed',
  ],
  ['somebody who has yet to come', { currentEvent: event('09:00', '10:00', 'Checkin') }, 'Checkin,0,,Undefined'],
  [
    'a booking that waits for approval',
    { currentEvent: event('09:00', '10:00', 'NotConfirmed') },
    'Unavailable,0,,Undefined',
  ],
  ['a room to be booked ahead', { own: [limit('MinAdvanceBooking', 60)] }, 'Unavailable,0,,Undefined'],
])('a guest at the door finds %s', (_, door, expected) => expect(lookAt(door)).toBe(expected))

test.each([
  [{ type: 'Notice', value: { url: 'www.intranet.example/rules' } }, 'Notice: intranet.example'],
  [{ type: 'Form', value: { html: '<p> </p><p>Hello <b>you</b></p>' } }, 'Form: Hello'],
  [{ type: 'Consent', value: { html: ' ' } }, 'Consent: document'],
  [{ type: 'Notice', value: { content: { type: 'pdf' } } }, 'Notice: pdf'],
  [{ type: 'Service' }, 'Unknown'],
  [{ type: 'Service', name: 'Lunch' }, 'Lunch'],
  [{ type: 'Approval' }, 'Requires approval'],
])('the checkpoint %o is called %s', (rule, name) => expect(getCheckpointName(rule)).toBe(name))

test('a checkpoint is headed by what people have written about it', () => {
  const rule = { type: 'Notice', name: 'Shoes', description: 'Closed ones' }
  expect(getCheckpointLabel(rule)).toBe('Shoes - Closed ones')
  expect(getCheckpointLabel({ type: 'Notice' }, '', ' Checkpoint')).toBe('Notice Checkpoint')
})
