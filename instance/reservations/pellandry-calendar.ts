/*
 * Builds a day of room bookings around the moment of loading, with the lunch orders and
 * checkpoints that belong to some of them. Bookings that others refer to are made first and kept
 * under a name; the orders and checkpoints then take their reservation, place and order ids from
 * them. Some times are fixed on today's clock, while others move on as the day passes, so that
 * there is something ahead at any hour.
 */
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { idOf } from '../core/ids'
import { madeDaysAgo, onDay, quarterFromNow } from '../core/times'
import { aylin, isla, jonas, maya, zainab } from '../people/pellandry'
import { bigTable, call1, canal, cedar, garden, kilnRoom, rowan } from '../places/pellandry-rooms'
import { lunchIn, whatIsFired } from '../places/pellandry-rules'
import type { ServiceOrder } from '../workplace-services/workplace-service'
import type { Booking } from './booking'
import { checkpoint } from './checkpoint'
import { meeting, type Times } from './pellandry-meeting'

/**
 * The ids come from the names alone, so the text must be the same wherever a person is meant.
 * Names and constants pair up by position, and the cast restores the length that map loses.
 */
const [kofi, lea, priya, samir, tomas, ingrid, esther, viktor] = [
  'Kofi Mensah',
  'Léa Fontaine',
  'Priya Raman',
  'Samir Haddad',
  'Tomás Ferreira',
  'Ingrid Solberg',
  'Esther Adeyemi',
  'Viktor Horváth',
].map((name) => idOf(`person ${name}`)) as [string, string, string, string, string, string, string, string]

/**
 * Fixed times, which may be over already when somebody looks; use ahead for what must still come.
 */
const today = (from: string, to: string): Times => [onDay(0, from), onDay(0, to)]

/** Later today, or, once that time has come, soon: whoever looks finds it ahead. */
function ahead(time: string, minutesFromNow: number, length: number): Times {
  // The later of the two wins. With '13:30', 60 and 90, loading at 10:00 gives 13:30 to 15:00, and
  // loading at 14:00 gives about 15:00 to 16:30. The pair in clash relies on this: 13:30 to 15:00
  // and 14:30 to 16:30 share half an hour.
  const start = Math.max(Date.parse(onDay(0, time)), Date.parse(quarterFromNow(minutesFromNow)))
  return [new Date(start).toISOString(), new Date(start + length * 60_000).toISOString()]
}

/** Another calendar has given the room to both. */
const clash: Booking[] = [
  meeting('Photo shoot', cedar, [lea, zainab.id], ahead('13:30', 60, 90)),
  meeting('Move to the mill', cedar, [kofi, samir], ahead('14:30', 120, 120)),
].map((booking) => ({ ...booking, calendarEventId: idOf(`elsewhere ${booking.title}`) }))

/**
 * Four bookings of one table for the same hour, with titles and people matched by position.
 */
const atOneTime = ['Tasting of the soups', 'Lids for the market', 'Books of the month', 'Who waters the plants'].map(
  (title, index) => meeting(title, bigTable, [[aylin.id, priya, esther, viktor][index] ?? ''], ahead('12:00', 30, 60)),
)

/**
 * Has a name because a lunch below is ordered for it.
 */
const shelfPlan = meeting('Shelf plan', cedar, [jonas.id, ingrid], today('09:00', '10:30'))

/** Booked in the workshop there, for the whole day by its clocks. */
const fromJaipur: Booking = {
  ...meeting('Block prints from Jaipur', rowan, [lea], dayInJaipur()),
  isAllDay: true,
  timeZone: 'Asia/Kolkata',
}

/**
 * The day only serves to make the times. Status and label stay beside the booking, since they go
 * into its checkpoint and not into the booking itself.
 */
const firings = [
  { title: 'Firing of the blue bowls', status: ReservationEnums.CheckpointStatus.Pass, label: 'Stoneware', day: 1 },
  { title: 'Firing of the old tiles', status: ReservationEnums.CheckpointStatus.Failed, label: 'Lead glaze', day: 2 },
].map(({ day, ...firing }) => ({
  ...firing,
  booking: meeting(firing.title, kilnRoom, [kofi], [onDay(day, '16:00'), onDay(day, '18:00')]),
}))

/** Every evening for two months, so that she has more than one page of bookings. */
const checks = Array.from({ length: 60 }, (_, index): Booking => {
  // Index 0 is tomorrow and index 59 is sixty days ahead.
  const times: Times = [onDay(index + 1, '17:15'), onDay(index + 1, '17:30')]
  // The title is the same every evening and meeting makes its ids from it, so both ids have to be
  // replaced after the spread, or all sixty would share them.
  return {
    ...meeting('Tomorrow’s channels', call1, [zainab.id], times),
    id: idOf(`check of channels on day ${index}`),
    reservationId: idOf(`reservation of a check on day ${index}`),
    ...madeDaysAgo(3 + index),
  }
})

/** A usual day for those who look after rooms. */
export const dayOfRooms: Booking[] = [
  shelfPlan,
  ...clash,
  ...atOneTime,
  fromJaipur,
  ...firings.map(({ booking }) => booking),
  ...checks,
  meeting('Ten minutes with Porto', call1, [priya, tomas], ahead('10:15', 45, 10)),
  meeting('First aid course', garden, [samir, kofi], today('09:00', '12:00')),
  meeting('Oak bench: last coat', garden, [tomas], today('13:30', '16:30')),
  meeting('Canteen plan', canal, [aylin.id], today('08:30', '10:00')),
  meeting('Menu tasting', canal, [aylin.id, maya.id], today('14:00', '16:00')),
  meeting('Boats for the summer', canal, [isla.id], [onDay(1, '09:30'), onDay(1, '11:00')]),
]

/**
 * The index lookup may give undefined as far as the types know, so flatMap leaves out a lunch
 * without a booking. The order id is made here once, because the order and its checkpoint must
 * carry the same one.
 */
const lunches = [
  { booking: shelfPlan, person: jonas, place: 'Cedar', amount: 2 },
  { booking: atOneTime[0], person: aylin, place: 'Big table', amount: 6 },
].flatMap(({ booking, ...lunch }) => (booking ? { booking, ...lunch, orderId: idOf(`lunch in ${lunch.place}`) } : []))

export const lunchOrders: ServiceOrder[] = lunches.map(({ orderId, person, amount }) => ({
  id: orderId,
  orderedBy: person.id,
  items: [{ id: idOf('menu item Three broths'), name: 'Three broths', amount, instructions: 'One without leek.' }],
  status: 'Received',
  ...madeDaysAgo(1),
}))

/**
 * All were completed yesterday at noon, before the firings of the next two days and before today's
 * lunches.
 */
export const checkpointsOfRooms = [
  ...firings.map(({ booking, status, label }) =>
    checkpoint({
      id: idOf(`form about ${booking.title}`),
      reservationId: booking.reservationId,
      resourceId: kilnRoom,
      rule: whatIsFired,
      personId: kofi,
      status,
      customLabels: [label],
      completedAt: onDay(-1, '12:00'),
    }),
  ),
  ...lunches.map(({ booking, person, place, orderId }) =>
    checkpoint({
      id: idOf(`lunch in ${place} for ${person.id}`),
      reservationId: booking.reservationId,
      resourceId: booking.resourceIds[0] ?? '',
      rule: lunchIn(place),
      personId: person.id,
      status: ReservationEnums.CheckpointStatus.Pass,
      completedAt: onDay(-1, '12:00'),
      orderId,
    }),
  ),
]

function dayInJaipur(): Times {
  // The Canadian format writes year, month and day with hyphens, as Date.parse needs it. The date
  // is the one where this code runs, not the one in Jaipur.
  const date = new Intl.DateTimeFormat('en-CA').format(new Date())
  // Midnight there is 18:30 UTC on the day before, so the booking ends at 18:29:59.999 UTC, a
  // millisecond short of the next day.
  const start = Date.parse(`${date}T00:00:00+05:30`)
  return [new Date(start).toISOString(), new Date(start + 86_400_000 - 1).toISOString()]
}
