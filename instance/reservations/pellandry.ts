import type { Organisation } from '../core/data'
import { idOf, numberOf } from '../core/ids'
import { newAccount } from '../accounts/pellandry'
import { aylin, hannah, jonas, maya, ottilie, people, zainab } from '../people/pellandry'
import { alder, birch, kilnRoom, nutshell, whatToWear, wheelRoom } from '../places/pellandry'
import { madeDaysAgo, onDay, quarterFromNow } from '../core/times'
import { booking, type Booking } from './booking'
import { checkpoint } from './checkpoint'
import { concierge } from '../concierges/concierge'

/** They have just come in, and check in from the home page. */
const arriving = [maya, jonas, hannah, zainab]
/** Aylin has her kitchen, and books nothing. */
const guests = people.filter(({ id, status, accountId }) => status === 'active' && id !== aylin.id && !accountId)
const days = Array.from({ length: 21 }, (_, index) => index - 7)

/**
 * Desks from last week to the week after next. Three of five people come in each day, also at weekends, so that
 * nobody who looks on a Sunday finds an empty house.
 */
const desks = days.flatMap((day) =>
  guests
    .filter(({ id }) => (numberOf(id, 5) + day + 7) % 5 < 3 && !(day === 0 && isArriving(id)))
    .map(({ id }) => desk(id, `${day}`, onDay(day, '08:30'), onDay(day, '17:00'))),
)

const arrivals = arriving.map(({ id }) => ({
  ...desk(id, 'now', quarterFromNow(0), quarterFromNow(7 * 60)),
  checkedInAt: undefined,
}))

const firstFiring = meeting('First firing', kilnRoom, [hannah.id, maya.id], 26 * 60)

const meetings: Booking[] = [
  meeting('Call with the mill', nutshell, [jonas.id], -20),
  meeting('Kitchen range review', birch, [jonas.id, maya.id], 45),
  { ...meeting('Keys and gates', alder, [hannah.id, maya.id], 3 * 60), isSynchronising: true },
  { ...meeting('Handles, round two', alder, [jonas.id], 5 * 60), isSynchronising: true },
  firstFiring,
  {
    ...meeting('Bowls for the market', wheelRoom, [ottilie.id, idOf('person Léa Fontaine')], -30),
    accountId: newAccount.id,
  },
]

export const bookings: Booking[] = [...desks, ...arrivals, ...meetings]

/** Neither has read yet what to wear. */
const checkpoints = [hannah, maya].map(({ id }) =>
  checkpoint({
    id: idOf(`checkpoint of ${id}`),
    reservationId: firstFiring.reservationId,
    resourceId: kilnRoom,
    rule: whatToWear,
    personId: id,
  }),
)

const concierges = [maya, hannah].map(({ id, firstName, homeNetworkId }) =>
  concierge({ id: idOf(`concierge ${firstName}`), personId: id, locationId: homeNetworkId, ...madeDaysAgo(120) }),
)

export const records: Organisation = { bookings, checkpoints, concierges }

function desk(personId: string, day: string, startAt: string, endAt: string): Booking {
  return booking({
    id: idOf(`desk on day ${day} for ${personId}`),
    reservationId: idOf(`reservation of a desk on day ${day} for ${personId}`),
    resourceIds: [idOf(`desk of ${personId}`)],
    attendeeIds: [personId],
    startAt,
    endAt,
    ...checkedIn(startAt),
    ...madeDaysAgo(14),
  })
}

/** An hour, about so many minutes from now. */
function meeting(title: string, resourceId: string, attendeeIds: string[], minutes: number): Booking {
  const startAt = quarterFromNow(minutes)
  return booking({
    id: idOf(`meeting ${title}`),
    reservationId: idOf(`reservation ${title}`),
    title,
    resourceIds: [resourceId],
    attendeeIds,
    startAt,
    endAt: quarterFromNow(minutes + 60),
    ...checkedIn(startAt),
    ...madeDaysAgo(3),
  })
}

/** Whoever could be there is. */
function checkedIn(startAt: string): Pick<Booking, 'checkedInAt'> {
  return startAt < new Date().toISOString() ? { checkedInAt: startAt } : {}
}

function isArriving(personId: string): boolean {
  return arriving.some(({ id }) => id === personId)
}
