/*
 * Provides bookings that each show a special state: missed, unanswered, in conflict, partly
 * online, in two rooms, for a whole day or moved elsewhere. They start from an ordinary meeting,
 * and the fields after the spread replace what it set. That order matters: the missed call has
 * begun, so meeting checks it in, and only the later undefined takes this back.
 */
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { idOf } from '../core/ids'
import { onDay, quarterFromNow } from '../core/times'
import { harbourHouse } from '../locations/pellandry'
import { hannah, jonas, maya, zainab } from '../people/pellandry'
import { alder, birch, nutshell, rowan } from '../places/pellandry-rooms'
import type { Booking } from './booking'
import { meeting } from './pellandry-meeting'

const lea = idOf('person Léa Fontaine')

/** Nobody came to it, so the phone booth went to others. */
const missedCall: Booking = {
  ...meeting('Call with the tilers', nutshell, [jonas.id], [quarterFromNow(-120), quarterFromNow(-90)]),
  checkedInAt: undefined,
}

/**
 * This list replaces the one made from the ids. Jonas has no status, as he hasn't answered yet.
 */
const invitation: Booking = {
  ...meeting('Colours for autumn', birch, [maya.id], [onDay(2, '14:00'), onDay(2, '15:00')]),
  attendees: [{ userId: maya.id, status: 'Accepted' }, { userId: jonas.id }, { userId: lea, status: 'Tentative' }],
}

/** Too long for the room, which is Maya’s for an hour of it. */
const conflict: Booking = {
  ...meeting('Sorting seconds', rowan, [jonas.id, zainab.id], [onDay(3, '09:00'), onDay(3, '12:00')]),
  unavailableReason: 'Conflict',
}
/**
 * Lies within the 09:00 to 12:00 of the booking above, in the same room, and so gives its conflict
 * a cause.
 */
const inTheWay = meeting('Samples from Porto', rowan, [maya.id], [onDay(3, '10:00'), onDay(3, '11:00')])

const online: Booking = {
  ...meeting('Prices with Porto', birch, [jonas.id], [onDay(3, '15:00'), onDay(3, '15:45')]),
  attendees: [
    { userId: jonas.id, status: 'Accepted' },
    { userId: zainab.id, status: 'Accepted', attendanceType: ReservationEnums.AttendanceType.Virtual },
  ],
  conference: { providerType: 'Zoom', url: 'https://meetings.example/zoom/prices-with-porto' },
}

/**
 * Each person names a room that is among the booked ones, which is what seatOf looks for. Without
 * her entry Hannah would be put in the first room, birch, and not in alder.
 */
const inTwoRooms: Booking = {
  ...meeting('New shelves', birch, [jonas.id], [onDay(4, '13:00'), onDay(4, '14:00')]),
  resourceIds: [birch, alder],
  attendees: [
    { userId: jonas.id, status: 'Accepted', resources: [{ resourceId: birch }] },
    { userId: maya.id, status: 'Accepted', resources: [{ resourceId: birch }] },
    { userId: hannah.id, resources: [{ resourceId: alder }] },
  ],
}

/**
 * The place is the building itself. The title is needed to make the ids and is taken away
 * afterwards.
 */
const pass: Booking = {
  ...meeting('Pass for Harbour House', harbourHouse, [jonas.id], [onDay(5, '00:00'), lastMomentOf(5)]),
  title: undefined,
  isAllDay: true,
}

/** The meeting has moved to a café, which the organisation hasn’t heard yet. */
const movedAway: Booking = {
  ...meeting('Coffee with the glaze people', birch, [jonas.id, maya.id], [onDay(7, '10:00'), onDay(7, '11:00')]),
  calendarEventId: idOf('meeting elsewhere Coffee with the glaze people'),
}

/** What the usual bookings lack: each tells people something of its own. */
export const cases: Booking[] = [missedCall, invitation, conflict, inTheWay, online, inTwoRooms, pass, movedAway]

function lastMomentOf(day: number): string {
  // Steps back a millisecond from the next midnight instead of adding 24 hours, so it also holds
  // for days on which the clocks change.
  return new Date(Date.parse(onDay(day + 1, '00:00')) - 1).toISOString()
}
