/*
 * Lets guests book at a place without a login. The right passcode opens a session of thirty
 * minutes for one link, and the later operations name that session in their path and pass through
 * `enter`, which yields the place and a made-up guest as the caller. Existing bookings to be
 * changed are sought through `guestBookingsAt`, so those with an organiser are out of reach. Most
 * answers are then drawn up as that guest would see them.
 */
import type { ServerLinkSession } from '~/data/reservations/availability/link-session'
import type {
  CheckpointAnswer,
  ReservationChange,
  ReservationRequest,
} from '~/data/reservations/bookings/reservation-request'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { Refusal } from '../core/refusal'
import { type Call, defineService, type OpenCall } from '../core/service'
import { newRecord } from '../core/table'
import { fromNow } from '../core/times'
import { person } from '../people/person'
import { getResource, type Resource } from '../places/resource'
import { showResource } from '../places/resources'
import { rulesInForce } from '../places/rules'
import { book, checkTimes } from '../reservations/book'
import { type Booking, bookingsAt } from '../reservations/booking'
import { isCancelled, standingOf } from '../reservations/life'
import { readDetails, readWhen } from '../reservations/request'
import { showEvent, showReservation, showWholeReservation } from '../reservations/shown-events'
import type { LinkSession } from './link-session'

const { CheckpointStatus, ConstraintRule, EventStatus } = ReservationEnums

/** Whoever has scanned the code at a place and knows its passcode books there without a login. */
export const service = defineService({
  openOperations: {
    'POST /links/:linkId/sessions': (call) => {
      const { data, params, body } = call
      const place = placeAt(params.linkId, call)
      const rule = rulesInForce(place, undefined, data).find(({ type }) => type === ConstraintRule.AllowGuestAccess)
      const { passcode = '' } = body<{ passcode?: string }>() ?? {}
      const { isAllowed, passcode: wanted } = rule?.value ?? {}
      // Case doesn't matter: `abc1` opens what wants `ABC1`. Without a rule or a passcode in it,
      // `wanted` is undefined, which equals no string, so such a place turns everybody away.
      if (isAllowed === false || wanted?.toUpperCase() !== passcode.toUpperCase()) {
        throw new Refusal(403, 'That isn’t the passcode.')
      }
      // The end is fixed here. Using the session doesn't prolong it, as `enter` only reads it.
      const session = data.linkSessions.add({
        ...newRecord(),
        linkId: params.linkId,
        expireAt: fromNow({ minutes: 30 }),
      })
      return showSession(session, asGuest(call, place))
    },
    'GET /links/:linkId/sessions/:sessionId': (call) => {
      const { session, guest } = enter(call)
      return showSession(session, guest)
    },

    'POST /links/:linkId/sessions/:sessionId/reservations': (call) => {
      const { place, guest, session } = enter(call)
      const request = call.body<ReservationRequest>()
      const [first] = book(
        { places: [place], attendees: [], when: readWhen(request), linkId: session.linkId },
        readDetails(request, [place], guest),
        call.data,
        request.selectedOnDemandReservationRuleIds,
      )
      return showWholeReservation(first?.reservationId ?? '', guest)
    },
    'DELETE /links/:linkId/sessions/:sessionId/reservations/:id': (call) => {
      const { place } = enter(call)
      // The id in this path is a reservation's, which several bookings may share, so all that
      // match go together. They are removed outright, while `cancel` below keeps the booking and
      // marks it.
      const own = guestBookingsAt(place, call).filter(({ reservationId }) => reservationId === call.params.id)
      if (own.length === 0) throw new Refusal(404)
      own.forEach(({ id }) => call.data.bookings.remove(id))
    },
    'PATCH /links/:linkId/sessions/:sessionId/reservations/:id/checkpoints/:checkpointId/status': (call) => {
      const { place, guest } = enter(call)
      const booking = guestBookingsAt(place, call).find(({ reservationId }) => reservationId === call.params.id)
      const checkpoint = call.data.checkpoints.get(call.params.checkpointId)
      // Both ids come from the path independently. Without the comparison, a guest's own
      // reservation would open the way to the checkpoints of any other.
      if (!booking || checkpoint.reservationId !== booking.reservationId) throw new Refusal(404)
      const { status } = call.body<CheckpointAnswer>()
      const isAnswer = status === CheckpointStatus.Pass || status === CheckpointStatus.Failed
      if (!isAnswer) throw new Refusal(400)
      call.data.checkpoints.change(checkpoint.id, { status, completedAt: new Date().toISOString() })
      return showReservation(booking, guest)
    },

    'POST /links/:linkId/sessions/:sessionId/events/:id/extend': (call) => {
      const { place, guest, session } = enter(call)
      const booking = findBooking(place, call)
      const { endAt } = call.body<ReservationChange>()
      // An extension has to end later than now planned: for a booking until 10:00, 10:00 is
      // refused and 10:30 goes on to the check.
      if (!endAt || Date.parse(endAt) <= Date.parse(booking.endAt)) throw new Refusal(400, 'Until when?')
      const when = { startAt: booking.startAt, endAt, timeZone: booking.timeZone }
      // The whole time is checked, from the old beginning to the new end. The booking leaves
      // itself out through `excludedIds`, since it already stands in that time and would be in its
      // own way.
      const [time] = checkTimes(
        [when],
        { places: [place], attendees: [], when, linkId: session.linkId, excludedIds: [booking.id], hasBegun: true },
        call.data,
      )
      return showEvent(call.data.bookings.change(booking.id, { ...time }), guest)
    },
    'POST /links/:linkId/sessions/:sessionId/events/:id/end': (call) => {
      const { place, guest } = enter(call)
      const { id, startAt } = findBooking(place, call)
      // The end becomes the present moment, so a booking that hasn't begun would end before it
      // starts. Once ended, it is no longer open and `findBooking` doesn't find it again.
      if (Date.parse(startAt) > Date.now()) throw new Refusal(400, 'It isn’t under way.')
      return showEvent(call.data.bookings.change(id, { endAt: new Date().toISOString() }), guest)
    },
    'POST /links/:linkId/sessions/:sessionId/events/:id/checkin': (call) => {
      const { place, guest } = enter(call)
      const booking = findBooking(place, call)
      const { status } = standingOf(booking, call.data)
      if (status !== EventStatus.Checkin && status !== EventStatus.Active) {
        throw new Refusal(400, 'Nobody can check in to it now.')
      }
      return showEvent(call.data.bookings.change(booking.id, { checkedInAt: new Date().toISOString() }), guest)
    },
    'POST /links/:linkId/sessions/:sessionId/events/:id/cancel': (call) => {
      const { place, guest } = enter(call)
      const { id } = findBooking(place, call)
      // The record stays, but `guestBookingsAt` skips whatever has a `cancelledAt`, so cancelling
      // twice answers 404.
      return showEvent(call.data.bookings.change(id, { cancelledAt: new Date().toISOString() }), guest)
    },
  },
})

/** The session in the path, as long as it's open, and the place for which it is. */
function enter(call: OpenCall): { session: LinkSession; place: Resource; guest: Call } {
  const { linkId = '', sessionId } = call.params
  const place = placeAt(linkId, call)
  const session = call.data.linkSessions.find(sessionId)
  // A session counts only for the link with which it was opened. Otherwise the passcode of one
  // place would open the next one, just by another link in the path.
  if (!session || session.linkId !== linkId || Date.parse(session.expireAt) < Date.now()) throw new Refusal(403)
  return { session, place, guest: asGuest(call, place) }
}

const placeAt = (linkId: string, { data }: OpenCall): Resource =>
  getResource(data.resourceLinks.get(linkId).resourceId, data)

/** A guest is nobody whom the organisation knows, and has no rights. */
const asGuest = (call: OpenCall, { accountId }: Resource): Call => ({
  ...call,
  me: { ...person({ firstName: 'A', lastName: 'guest' }), accountId },
  login: { ...newRecord(), personId: '' },
})

function showSession({ id, linkId, expireAt }: LinkSession, call: Call): ServerLinkSession {
  const place = placeAt(linkId, call)
  const now = Date.now()
  const ahead = bookingsAt(place.id, { from: now, to: now + 24 * 60 * 60_000 }, call.data)
    .filter((booking) => !isCancelled(booking, call.data))
    .toSorted((one, other) => Date.parse(one.startAt) - Date.parse(other.startAt))
  // At 10:00, a booking from 9:30 is the current one and the next is the first that begins after
  // 10:00. One that begins at this very moment is current. Both searches rely on the order by
  // beginning, and either may find nothing within the 24 hours.
  const current = ahead.find(({ startAt }) => Date.parse(startAt) <= now)
  const next = ahead.find(({ startAt }) => Date.parse(startAt) > now)
  return {
    id,
    linkId,
    expireAt,
    accountId: place.accountId,
    resource: showResource(place, call),
    currentReservation: current && showReservation(current, call),
    currentEvent: current && showEvent(current, call),
    nextEvent: next && showEvent(next, call),
  }
}

/** Guests see to what guests have booked there, and to nothing else. */
const guestBookingsAt = ({ id }: Resource, { data }: OpenCall): Booking[] =>
  data.bookings.all().filter(({ resourceIds, organizerId, endAt, cancelledAt }) => {
    // What is over or cancelled can't be changed any more. A missing organiser is what marks a
    // booking as a guest's.
    const isOpen = !cancelledAt && Date.parse(endAt) > Date.now()
    return isOpen && !organizerId && resourceIds.includes(id)
  })

/**
 * Takes the id of a single booking, unlike the paths under `reservations`, which carry a
 * `reservationId`.
 */
function findBooking(place: Resource, call: OpenCall): Booking {
  const booking = guestBookingsAt(place, call).find(({ id }) => id === call.params.id)
  if (!booking) throw new Refusal(404)
  return booking
}
