/*
 * Makes up meetings and building passes for the workdays from 90 to 8 days ago. Every choice, such
 * as whether, when, who and what, is drawn from a text that names the day and the room or person,
 * so there is no random state and the order of calls doesn't matter. Changing such a text changes
 * what is drawn.
 */
import { idOf, numberOf } from '../core/ids'
import { onDay } from '../core/times'
import { harbourHouse, millYard } from '../locations/pellandry'
import { people } from '../people/pellandry'
import { alder, birch, canal, garden, hazel, rowan, willow } from '../places/pellandry-rooms'
import { booking, type Booking } from './booking'
import { bookedBefore, checkedIn, isWorkday } from './pellandry-desks'

const titles = ['Week plan', 'Samples', 'Prices', 'New range', 'Deliveries', 'Shop windows', 'Glaze tests', 'Budget']
const hours = [
  ['09:00', '10:00'],
  ['10:30', '12:00'],
  ['14:00', '15:00'],
] as const

const colleagues = people.filter(({ status, accountId }) => status === 'active' && !accountId)

/** Whoever looks back finds three months of meetings, and of people who came without a desk. Last week has its own. */
export const pastBookings: Booking[] = Array.from({ length: 83 }, (_, index) => index - 90)
  .filter(isWorkday)
  .flatMap((day) => [...meetingsOn(day), ...passesOn(day)])

function meetingsOn(day: number): Booking[] {
  return [birch, alder, hazel, rowan, willow, canal, garden].flatMap((room, index) => {
    // Names one room on one day, so there is at most one meeting for each pair and a room never
    // clashes with itself here. The suffixes below make the draws differ from each other.
    const about = `past meeting on ${day} in ${room}`
    const [from, to] = hours[numberOf(idOf(about), hours.length)] ?? hours[0]
    const [first, second] = [1, 2].map((turn) => colleagues[numberOf(idOf(`${about} ${turn}`), colleagues.length)])
    // Large rooms are booked more often.
    if (!first || !second || numberOf(idOf(`${about} at all`), 7) < index) return []
    const title = titles[numberOf(idOf(`${about} title`), titles.length)]
    return past(about, { title, resourceIds: [room], attendeeIds: [first.id, second.id] }, day, from, to)
  })
}

function passesOn(day: number): Booking[] {
  // About one in twelve comes on a given day.
  return colleagues
    .filter(({ id }) => numberOf(idOf(`pass of ${id} on ${day}`), 12) === 0)
    .map(({ id, homeNetworkId }) => {
      // Those with another home, or none, go to Harbour House.
      const building = homeNetworkId === millYard ? millYard : harbourHouse
      return past(`past pass of ${id} on ${day}`, { resourceIds: [building], attendeeIds: [id] }, day, '08:00', '18:00')
    })
}

function past(about: string, details: Parameters<typeof booking>[0], day: number, from: string, to: string): Booking {
  const startAt = onDay(day, from)
  // The start is over, so checkedIn marks them as present, and bookedBefore puts the making
  // between 0.5 and 8.4 days before the start.
  return booking({
    id: idOf(about),
    reservationId: idOf(`reservation of ${about}`),
    startAt,
    endAt: onDay(day, to),
    ...checkedIn(startAt),
    ...bookedBefore(startAt, about),
    ...details,
  })
}
