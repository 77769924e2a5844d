/*
 * Keeps the calendar's meetings and the organisation's bookings in step, both ways. A pass imports
 * rooms that are due, settles the meetings with their bookings, and then writes down bookings that
 * have no meeting yet. The meeting's `here` holds the id of its booking and, as text, what both
 * sides last agreed on; comparing each side with that text shows which has changed. A step that
 * brings one side into line must store the new text too, or the next pass would take its work for
 * a fresh change.
 */
import { randomUUID } from 'node:crypto'
import type { ServerAttendee } from '~/data/reservations/bookings/attendee'
import { importRooms } from '../calendar-providers/import'
import type { Data } from '../core/data'
import { newRecord } from '../core/table'
import { askWhatRulesAsk } from '../reservations/asked'
import { type Booking, commonIdOfBooking } from '../reservations/booking'
import { recognise } from '../reservations/external'
import { emailIn, agreementOf, type Calendars, calendarsIn, isOurs, placesOf, write } from './agreement'
import { commonIdOf, type Meeting } from './meeting'

/** Rooms and meetings go back and forth between the pretended calendar and the organisation, as soon as either has changed. */
export function followCalendars(data: Data): void {
  // Done before the tables are compared, so that what an import changes in them is exchanged in
  // the same pass.
  const due = data.calendarProviders
    .all()
    .filter(({ nextResourceSyncAt }) => nextResourceSyncAt && Date.parse(nextResourceSyncAt) <= Date.now())
  due.forEach((provider) => importRooms(provider, data))
  if (isAsBefore(data)) return
  exchange(data)
  const arrivals = data.calendarMeetings.all().filter(isOnItsWay)
  // With nothing on its way this is Infinity, and then only a changed table starts another
  // exchange.
  const next = Math.min(...arrivals.map(({ arrivesAt = '' }) => Date.parse(arrivesAt)))
  // Noted after the exchange, so its own writes don't count as changes next time.
  seen.set(data, { tables: tablesOf(data), next })
}

/**
 * Held weakly, so an entry doesn't keep the data of a discarded instance alive.
 */
const seen = new WeakMap<Data, { tables: unknown[]; next: number }>()

/**
 * A change starts an exchange only if its table is listed here. The order must stay the same
 * between calls, as tables are compared by position.
 */
const tablesOf = (data: Data) => [
  data.calendarProviders.all(),
  data.calendarMeetings.all(),
  data.places.all(),
  data.bookings.all(),
]

function isAsBefore(data: Data): boolean {
  if (data.calendarProviders.all().length === 0) return true
  const before = seen.get(data)
  // A meeting can arrive without any table changing, so the earliest arrival ends the rest as
  // well.
  return before !== undefined && before.next > Date.now() && isSame(tablesOf(data), before.tables)
}

/**
 * Compares the arrays themselves and not their contents, which relies on a table handing out the
 * same array until it changes.
 */
const isSame = (tables: unknown[], before: unknown[]) => tables.every((table, index) => table === before[index])

const isOnItsWay = ({ arrivesAt }: Meeting) => arrivesAt !== undefined && Date.parse(arrivesAt) > Date.now()

function exchange(data: Data): void {
  const calendars = calendarsIn(data)
  for (const meeting of data.calendarMeetings.all()) {
    const isWaiting = meeting.isDraft || meeting.isLeftAlone || isOnItsWay(meeting) || isOver(meeting)
    if (!isWaiting && isInTouch(meeting, calendars)) settle(meeting, calendars, data)
  }
  // Read again after the loop, so that bookings just made from meetings are known and don't get a
  // second meeting.
  const known = new Set(data.calendarMeetings.all().map(({ here }) => here?.bookingId))
  for (const booking of data.bookings.all()) {
    if (known.has(booking.id) || booking.cancelledAt || isOver(booking)) continue
    // A followed calendar is needed here: a booking of nothing but a building isn't written down.
    if (booking.resourceIds.some((id) => calendars.byPlace.has(id))) writeDown(booking, calendars, data)
  }
}

/** Where only calendars that nobody follows any more know of it, it stays as it is on both sides. */
const isInTouch = ({ places }: Meeting, { byAddress, silent }: Calendars) =>
  places.some(({ value }) => byAddress.has(value.toLowerCase())) ||
  !places.some(({ value }) => silent.has(value.toLowerCase()))

/** What has changed on one side since both last agreed changes on the other. Here counts first. */
function settle(meeting: Meeting, calendars: Calendars, data: Data): void {
  const { id, here, cancelledAt } = meeting
  const there = agreementOf(meeting, calendars, data)
  if (!here) {
    // A meeting that is already cancelled or starts too far ahead is passed over without a trace,
    // so a later exchange looks at it afresh.
    if (!there.isCancelled && isNear(meeting, calendars)) takeOver(meeting, calendars, data)
    return
  }
  const booking = data.bookings.find(here.bookingId)
  if (!booking) {
    // Its booking went with the room, which may come back one day. Otherwise somebody has deleted it here.
    const isGone = placesOf(meeting, calendars, data).length > 0
    // The mark keeps later passes from settling the meeting again. In the other case the link is
    // cut, and takeOver can book it anew once a place of ours is found in it.
    const ended = { cancelledAt: cancelledAt ?? new Date().toISOString(), isLeftAlone: true }
    data.calendarMeetings.change(id, isGone ? ended : { here: undefined })
    return
  }
  // Without a stored text the booking's present state counts as agreed, so only the meeting can
  // appear changed.
  const agreed = here.agreed ?? write(agreementOf(booking, calendars, data))
  // A cancelled side is written as an empty text, so two cancelled sides agree whatever their
  // times and titles are. If both sides have changed, the meeting's change is lost.
  if (write(agreementOf(booking, calendars, data)) !== agreed) updateMeeting(meeting, booking, calendars, data)
  else if (write(there) !== agreed) updateBooking(booking, meeting, calendars, data)
}

/** The meeting becomes as its booking is. */
function updateMeeting(meeting: Meeting, booking: Booking, calendars: Calendars, data: Data): void {
  const { title, startAt, endAt, isAllDay, placeIds, emails, isCancelled } = agreementOf(booking, calendars, data)
  const agreed = write(agreementOf(booking, calendars, data))
  if (isCancelled) {
    // Cancelled, or moved to a room that isn't known there.
    const isLeftAlone = !booking.cancelledAt
    // If the booking itself was cancelled, the meeting is still settled later, so it can be
    // revived from either side. If only its place is unknown there, the meeting is left alone from
    // now on.
    const cancelledAt = booking.cancelledAt ?? new Date().toISOString()
    data.calendarMeetings.change(meeting.id, { cancelledAt, isLeftAlone, here: { bookingId: booking.id, agreed } })
    return
  }
  // The booking doesn't know these entries, such as a café by name, so they are carried over or
  // they would be lost.
  const others = meeting.places.filter((place) => !isOurs(place, calendars, data))
  // People who stay keep their entry as the calendar has it. For a private booking the list of
  // addresses is empty, so nobody is named.
  const known = meeting.people.filter(({ email }) => emails.includes(email.toLowerCase()))
  const isNew = (attendee: ServerAttendee) =>
    emails.includes(emailIn(attendee, data)) &&
    !known.some(({ email }) => email.toLowerCase() === emailIn(attendee, data))
  data.calendarMeetings.change(meeting.id, {
    title,
    startAt,
    endAt,
    isAllDay,
    places: [...placeIds.map((placeId) => entryOf(placeId, calendars)), ...others],
    people: [...known, ...booking.attendees.filter(isNew).map((one) => asInvited(one, data))],
    cancelledAt: undefined,
    here: { bookingId: booking.id, agreed },
  })
}

/** The booking becomes as its meeting is. Without a place of ours there is nothing to book any more. */
function updateBooking(booking: Booking, meeting: Meeting, calendars: Calendars, data: Data): void {
  // Taken before the change, because the title, the kept resources and the question of a move all
  // compare with the old state.
  const before = agreementOf(booking, calendars, data)
  const there = agreementOf(meeting, calendars, data)
  // Resources that the calendar can't name stay booked: if a meeting moves from Birch to Cedar, a
  // resource without a calendar remains beside Cedar.
  const others = booking.resourceIds.filter((id) => !before.placeIds.includes(id))
  const resourceIds = [...there.placeIds, ...others]
  // The title is written only if it differs from what the calendar was given. A private booking is
  // called 'Private' there, and that word would otherwise replace its real title. Its attendees
  // are left alone for the same reason.
  const changed = data.bookings.change(booking.id, {
    ...(meeting.title !== before.title && { title: meeting.title }),
    ...timeOf(meeting),
    timeZone: meeting.timeZone ?? booking.timeZone,
    ...(there.isCancelled
      ? { cancelledAt: meeting.cancelledAt ?? new Date().toISOString() }
      : { resourceIds, cancelledAt: undefined }),
    ...(booking.sensitivity !== 'Private' && { attendees: attendeesOf(meeting, booking.attendees, data) }),
    // A series that was booked here stands there as single meetings, and stays one.
    ...(meeting.seriesId && { calendarEventId: meeting.seriesId }),
    ...((meeting.seriesId ?? booking.calendarEventId) && { recurrence: meeting.recurrence }),
  })
  // Title and people are blanked on both sides, so only a change of time, places, series or
  // cancellation counts as a move.
  const isMoved = write({ ...there, title: '', emails: [] }) !== write({ ...before, title: '', emails: [] })
  askWhatRulesAsk(changed, { isMoved }, data)
  // The next pass compares the booking with this text first, so the booking written above has to
  // yield the same one, or the meeting would be rewritten.
  data.calendarMeetings.change(meeting.id, { here: { bookingId: booking.id, agreed: write(there) } })
}

/**
 * Books a meeting that has no booking yet. A time of a series takes reservation and purpose from
 * one already booked, and how people come as well; otherwise the details stored ahead under the
 * common id are used.
 */
function takeOver(meeting: Meeting, calendars: Calendars, data: Data): void {
  const calendarEventId = commonIdOf(meeting)
  const there = agreementOf(meeting, calendars, data)
  // How people come may have been settled before the meeting was sent.
  const draft = data.externalReservations.find(calendarEventId)
  const sibling = meeting.seriesId
    ? data.bookings.all().find((one) => commonIdOfBooking(one) === calendarEventId)
    : undefined
  const attendees = attendeesOf(meeting, sibling?.attendees ?? draft?.attendees ?? [], data)
  const booking = data.bookings.add({
    ...newRecord(),
    createdAt: meeting.createdAt,
    reservationId: sibling?.reservationId ?? randomUUID(),
    resourceIds: there.placeIds,
    organizerId: data.people.all().find(({ email }) => email === meeting.organizerEmail)?.id,
    attendees,
    purpose: sibling?.purpose ?? draft?.purpose,
    title: meeting.title,
    recurrence: meeting.recurrence,
    calendarEventId,
    accountId: data.places.find(there.placeIds[0])?.accountId,
    ...timeOf(meeting),
  })
  // Its details are in the booking now, and further times of the series find them there as
  // siblings.
  if (draft) data.externalReservations.remove(draft.id)
  askWhatRulesAsk(booking, {}, data)
  data.calendarMeetings.change(meeting.id, { here: { bookingId: booking.id, agreed: write(there) } })
}

/** What was booked here stands in the calendar too. */
function writeDown(booking: Booking, calendars: Calendars, data: Data): void {
  const { title, startAt, endAt, isAllDay, placeIds, emails } = agreementOf(booking, calendars, data)
  // The organizer and those without an address are left out, and for a private booking everybody
  // is.
  const invited = booking.attendees.filter((one) => emails.includes(emailIn(one, data)))
  // No recurrence is passed on, so each booking of a series becomes a single meeting. The link in
  // `here` keeps the next pass from adding it again.
  data.calendarMeetings.add({
    ...newRecord(),
    id: booking.id,
    title,
    startAt,
    endAt,
    isAllDay,
    places: placeIds.map((id) => entryOf(id, calendars)),
    people: invited.map((one) => asInvited(one, data)),
    organizerEmail: data.people.find(booking.organizerId)?.email,
    here: { bookingId: booking.id, agreed: write(agreementOf(booking, calendars, data)) },
  })
}

/** Who comes, as the calendar says. How they come stays as it was. */
function attendeesOf({ people, organizerEmail }: Meeting, before: ServerAttendee[], data: Data): ServerAttendee[] {
  const known = new Map(before.map((one) => [emailIn(one, data), one]))
  const find = (email: string, name = email) => {
    // Whoever was there before is found by address and keeps their details; others are looked up
    // anew.
    const one = known.get(email.toLowerCase()) ?? recognise({ email }, data)
    // The calendar's name only fills in for people without an account, as a name already known is
    // spread over it.
    return one.userId ? one : { displayName: name, ...one }
  }
  // The organizer may be among the people too, and is taken out here so as not to be listed twice.
  // An earlier status of theirs wins over 'Accepted'.
  const guests = people.filter(({ email }) => email.toLowerCase() !== organizerEmail?.toLowerCase())
  return [
    ...(organizerEmail ? [{ status: 'Accepted', ...find(organizerEmail) }] : []),
    ...guests.map(({ email, name }) => find(email, name)),
    // The calendar can't know them.
    ...before.filter((one) => !emailIn(one, data)),
  ]
}

const asInvited = (attendee: ServerAttendee, data: Data) => ({
  name: data.people.find(attendee.userId)?.displayName ?? attendee.displayName,
  email: emailIn(attendee, data),
})

/** Bookings of whole days end with their last moment. */
const timeOf = ({ startAt, endAt, isAllDay, timeZone }: Meeting) => ({
  startAt,
  endAt: isAllDay ? new Date(Date.parse(endAt) - 1).toISOString() : endAt,
  isAllDay,
  timeZone,
})

/**
 * What has no calendar address can only be a building here, as agreementOf lets no other place
 * through.
 */
const entryOf = (placeId: string, { byPlace }: Calendars) => {
  const address = byPlace.get(placeId)
  return address ? { type: 'email', value: address } : { type: 'resourceId', value: placeId }
}

/**
 * A meeting that ends at this very moment is over already, and neither side is changed any more.
 */
const isOver = ({ endAt }: Pick<Meeting, 'endAt'>) => Date.parse(endAt) <= Date.now()

/** Calendars are followed for some days ahead. */
const isNear = ({ startAt, places }: Meeting, { byAddress }: Calendars) =>
  places.every(({ value }) => Date.parse(startAt) < (byAddress.get(value.toLowerCase())?.until ?? Infinity))
