// @vitest-environment node
import { expect, test } from 'vitest'
import type { RuleValue } from '~/data/reservations/rules/reservation-rule'
import { openData } from '../core/data'
import { fromNow } from '../core/times'
import { location } from '../locations/location'
import { place } from '../places/place'
import { letIn } from '../visitors/drop-ins'
import { visit, visitsIn } from '../visitors/visit'
import { booking, type Booking } from './booking'
import { standingOf } from './life'

const house = location({ name: 'Harbour House' })
/**
 * The type serves as the id too, which is enough while a place or building has one rule.
 */
const rule = (type: string, value: RuleValue) => ({ id: type, category: 'Constraint', type, value })
const online = { conference: { providerType: 'Webex', url: 'https://meet.example' } }
/**
 * Taken once, when the tests load, so the rows starting in 10 minutes have a check-in that comes
 * before the start.
 */
const here = { checkedInAt: fromNow({}) }

// Each row gives the rule's value, what differs in the booking, the start in minutes from now and
// the expected status. At -60 the booking is halfway through and nobody has checked in; an empty
// rule then cancels it, just as the explicit action does without a conference. At 10 it is still
// ahead with somebody checked in, and only StartMeeting makes it active early.
test.each<[RuleValue, Partial<Booking>, number, string]>([
  [{}, {}, -60, 'Cancelled'],
  [{ action: 'None' }, {}, -60, 'Checkin'],
  [{ action: 'AutoCheckin' }, {}, -60, 'Active'],
  [{ action: 'AutoCancelIfNoVirtualConference' }, {}, -60, 'Cancelled'],
  [{ action: 'AutoCancelIfNoVirtualConference' }, online, -60, 'Checkin'],
  [{}, here, 10, 'Pending'],
  [{ checkinAction: 'StartMeeting' }, here, 10, 'Active'],
])('under the rule %o, a booking with %o from minute %s on is %s', (value, details, minutes, status) => {
  const room = place({ name: 'Birch', locationId: house.id, reservationRules: [rule('ZombieEventRule', value)] })
  // Two hours long: -60 runs from an hour ago to an hour ahead, so it has begun and isn't over.
  const [startAt, endAt] = [fromNow({ minutes }), fromNow({ minutes: minutes + 120 })]
  const one = booking({ resourceIds: [room.id], attendeeIds: ['jonas'], startAt, endAt, ...details })
  const data = openData({ locations: [house], places: [room], bookings: [one] })
  expect(standingOf(one, data).status).toBe(status)
})

test('whoever comes without an invitation waits as long as the building says', () => {
  // Builds new data for every call, so what letIn does under one rule can't reach the next check.
  const open = (value: RuleValue) => {
    const wren = { id: 'wren', firstName: 'Wren', lastName: 'Holloway', createdAt: '', updatedAt: '' }
    // The visitor has waited 20 minutes. The rules below name no waiting time, so this must exceed
    // the one that then applies.
    const waiting = { dropIn: 'waits', startAt: fromNow({ minutes: -20 }) } as const
    return openData({
      locations: [{ ...house, reservationRules: [rule('AllowVisitorDropIn', value)] }],
      visitors: [wren],
      visits: [visit({ hostId: 'jonas', resourceId: house.id, visitorIds: ['wren'], ...waiting })],
    })
  }
  expect(letIn(house.id, open({ confirmation: 'None' }))).toBe('confirmed')
  expect(letIn(house.id, open({ confirmation: 'Any' }))).toBe('waits')
  expect(() => letIn(house.id, open({ isAllowed: false }))).toThrow()
  expect(visitsIn(open({ timeoutAction: 'None' }))[0]?.isCancelled).toBeUndefined()
  expect(visitsIn(open({ timeoutAction: 'Cancel' }))[0]?.isCancelled).toBe(true)
})
