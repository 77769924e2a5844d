import type { Organisation } from '../core/data'
import { idOf, numberOf } from '../core/ids'
import { newAccount } from '../accounts/pellandry'
import { harbourHouse, kilnsideShop, millYard } from '../locations/pellandry'
import { aylin, hannah, jonas, maya, ottilie, people, zainab } from '../people/pellandry'
import { alder, birch, kilnRoom, nutshell, wheelRoom } from '../places/pellandry'
import { madeDaysAgo, onDay, quarterFromNow } from '../core/times'
import type { Reservation } from './reservation'
import type { Concierge } from './concierge'

/** They have just come in, and check in from the home page. */
const arriving = [maya, jonas, hannah, zainab]
/** Aylin has her kitchen, and books nothing. */
const guests = people.filter(({ id, status, accountId }) => status === 'active' && id !== aylin.id && !accountId)
const days = Array.from({ length: 21 }, (_, index) => index - 7)

/**
 * Desks from last week to the week after next. Three of five people come in each day, also at weekends, so that
 * nobody who looks on a Sunday finds an empty house.
 */
const desks: Reservation[] = days.flatMap((day) =>
  guests
    .filter(({ id }) => (numberOf(id, 5) + day + 7) % 5 < 3 && !(day === 0 && isArriving(id)))
    .map(({ id, homeNetworkId }) => desk(id, homeNetworkId, `${day}`, onDay(day, '08:30'), onDay(day, '17:00'))),
)

const arrivals = arriving.map(({ id, homeNetworkId }): Reservation => ({
  ...desk(id, homeNetworkId, 'now', quarterFromNow(0), quarterFromNow(7 * 60)),
  checkedInAt: undefined,
}))

const meetings: Reservation[] = [
  meeting('Call with the mill', nutshell, [jonas.id], -20),
  meeting('Kitchen range review', birch, [jonas.id, maya.id], 45),
  { ...meeting('Keys and gates', alder, [hannah.id, maya.id], 3 * 60), isSynchronising: true },
  { ...meeting('Handles, round two', alder, [jonas.id], 5 * 60), isSynchronising: true },
  { ...meeting('First firing', kilnRoom, [hannah.id, maya.id], 26 * 60), locationId: millYard },
  {
    ...meeting('Bowls for the market', wheelRoom, [ottilie.id, idOf('person Léa Fontaine')], -30),
    locationId: kilnsideShop,
    accountId: newAccount.id,
  },
]

export const reservations: Reservation[] = [...desks, ...arrivals, ...meetings]

export const concierges: Concierge[] = [maya, hannah].map(({ id, firstName, homeNetworkId }) => ({
  id: idOf(`concierge ${firstName}`),
  personId: id,
  locationId: homeNetworkId,
  ...madeDaysAgo(120),
}))

export const records: Organisation = { reservations, concierges }

function desk(personId: string, locationId: string, day: string, startAt: string, endAt: string): Reservation {
  return {
    id: idOf(`reservation ${day} ${personId}`),
    resourceId: idOf(`desk of ${personId}`),
    locationId,
    attendeeIds: [personId],
    startAt,
    endAt,
    ...checkedIn(startAt),
    ...madeDaysAgo(14),
  }
}

/** An hour, about so many minutes from now. */
function meeting(title: string, resourceId: string, attendeeIds: string[], minutes: number): Reservation {
  const startAt = quarterFromNow(minutes)
  return {
    id: idOf(`reservation ${title}`),
    title,
    resourceId,
    locationId: harbourHouse,
    attendeeIds,
    startAt,
    endAt: quarterFromNow(minutes + 60),
    ...checkedIn(startAt),
    ...madeDaysAgo(3),
  }
}

/** Whoever could be there is. */
function checkedIn(startAt: string): Pick<Reservation, 'checkedInAt'> {
  return startAt < new Date().toISOString() ? { checkedInAt: startAt } : {}
}

function isArriving(personId: string): boolean {
  return arriving.some(({ id }) => id === personId)
}
