/*
 * Prepares three bookings by Jonas with guests from outside, and what he or the guests have to
 * read or agree to beforehand. The checkpoints point to the bookings by reservation id, so the
 * bookings are made first. The booking at the big table starts as one in the kiln room and then
 * has its place replaced.
 */
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { idOf } from '../core/ids'
import { madeDaysAgo, onDay, quarterFromNow } from '../core/times'
import { jonas } from '../people/pellandry'
import { bigTable, kilnRoom } from '../places/pellandry-rooms'
import { visitorsKeepBack, whatToWear } from '../places/pellandry-rules'
import { joann, priya } from '../visitors/pellandry-people'
import type { Visitor } from '../visitors/visitor'
import { booking, type Booking } from './booking'
import { checkpoint } from './checkpoint'
import { asAttendee } from './people'

/** Joann has something to agree to before she comes, and Jonas something to read from tomorrow on. */
const slowCooling = toKilnRoom('Slow cooling', joann, [quarterFromNow(7 * 60), quarterFromNow(8 * 60)])
/**
 * Two days ahead, so that what Jonas reads, which opens 24 * 60 minutes before the start, opens
 * tomorrow at 09:00.
 */
const firstLook = toKilnRoom('First look at the big kiln', priya, [onDay(2, '09:00'), onDay(2, '10:00')])

/** At the reception of Harbour House she is asked something too. */
const tasting: Booking = {
  ...toKilnRoom('Tasting the winter menu', joann, [quarterFromNow(45), quarterFromNow(105)]),
  resourceIds: [bigTable],
}
/**
 * A copy with its own id, name and text, so the rule of the kiln room stays as it is. Whatever
 * else that rule says holds here too.
 */
const picturesAtTheTable: ReservationRule = {
  ...visitorsKeepBack,
  id: idOf('rule about pictures at the big table'),
  name: 'Pictures at the big table',
  value: { html: '<p>We take pictures of the table for the menu. You may be in them.</p>' },
}

export const visitsByBooking: Booking[] = [slowCooling, firstLook, tasting]

/**
 * No status is given, since nobody has answered these yet. If Joann weren't found, her checkpoints
 * would name no person, just as her bookings would leave her out.
 */
export const checkpointsOfVisits = [
  checkpoint({
    id: idOf('what Joann agrees to at the table'),
    reservationId: tasting.reservationId,
    resourceId: bigTable,
    rule: picturesAtTheTable,
    personId: joann?.id,
  }),
  checkpoint({
    id: idOf('what Joann agrees to'),
    reservationId: slowCooling.reservationId,
    resourceId: kilnRoom,
    rule: visitorsKeepBack,
    personId: joann?.id,
  }),
  checkpoint({
    id: idOf('what Jonas reads tomorrow'),
    reservationId: firstLook.reservationId,
    resourceId: kilnRoom,
    rule: { ...whatToWear, validFrom: 24 * 60, validFromOption: 'BeforeEventStart' },
    personId: jonas.id,
  }),
]

/**
 * Jonas is named as organiser and listed in full, because the guest has to stand beside him as an
 * attendee from outside, which plain ids can't express.
 */
function toKilnRoom(title: string, visitor: Visitor | undefined, [startAt, endAt]: [string, string]): Booking {
  // The ids follow the same pattern as those of meeting, so a title used there must not be used
  // here again.
  return booking({
    id: idOf(`meeting ${title}`),
    reservationId: idOf(`reservation ${title}`),
    title,
    purpose: 'meeting',
    resourceIds: [kilnRoom],
    organizerId: jonas.id,
    attendeeIds: [],
    attendees: [{ userId: jonas.id, status: 'Accepted' }, ...(visitor ? [asAttendee(visitor)] : [])],
    startAt,
    endAt,
    ...madeDaysAgo(3),
  })
}
