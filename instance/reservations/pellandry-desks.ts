import { day } from '../core/clocks'
import { idOf, numberOf } from '../core/ids'
import type { Person } from '../core/person'
import { madeDaysAgo, onDay, quarterFromNow } from '../core/times'
import { fullZone } from '../maps/pellandry'
import { aylin, hannah, jonas, maya, people, zainab } from '../people/pellandry'
import { places } from '../places/pellandry'
import { deskOf } from '../places/place'
import { booking, type Booking } from './booking'

/** They have just come in, and check in from the home page. */
const arriving = [maya, jonas, hannah, zainab].map(({ id }) => id)
/** Aylin has her kitchen, and books nothing, nor do those whose desks are closed. */
const guests = people.filter(
  ({ id, status, accountId }) => status === 'active' && id !== aylin.id && !accountId && !isClosed(deskOf(id)),
)
const days = Array.from({ length: 21 }, (_, index) => index - 7)
/** Who looks back finds the days on which people work. */
const earlierDays = Array.from({ length: 83 }, (_, index) => index - 90).filter(isWorkday)

/** In one zone everybody comes every day, and stays until night. */
const isInFullZone = ({ id }: Person) =>
  places.some(
    (place) => place.id === deskOf(id) && place.spots?.some(({ zoneId }) => zoneId === idOf(`zone ${fullZone}`)),
  )

/**
 * Desks from last week to the week after next. Three of five people come in each day, also at weekends, so that
 * nobody who looks on a Sunday finds an empty house.
 */
const everyDay = [...earlierDays, ...days].flatMap((day) =>
  guests.flatMap((person) => {
    const hours = [onDay(day, '08:30'), onDay(day, '17:00')] as const
    if (isInFullZone(person)) return { ...desk(person.id, `${day}`, ...hours), ...wholeDay(day) }
    const comes = (numberOf(person.id, 5) + day + 100) % 5 < 3 && !(day === 0 && arriving.includes(person.id))
    return comes ? desk(person.id, `${day}`, ...hours) : []
  }),
)

const arrivals = arriving.map((id) => ({
  ...desk(id, 'now', quarterFromNow(0), quarterFromNow(7 * 60)),
  checkedInAt: undefined,
}))

export const desks: Booking[] = [...everyDay, ...arrivals]

function desk(personId: string, day: string, startAt: string, endAt: string): Booking {
  return booking({
    id: idOf(`desk on day ${day} for ${personId}`),
    reservationId: idOf(`reservation of a desk on day ${day} for ${personId}`),
    resourceIds: [deskOf(personId)],
    attendeeIds: [personId],
    startAt,
    endAt,
    ...checkedIn(startAt),
    ...bookedBefore(startAt, `${personId} ${day}`),
  })
}

export function isWorkday(day: number): boolean {
  return ![0, 6].includes(new Date(onDay(day, '12:00')).getDay())
}

/** Most people book in the days before, and some long before. */
export function bookedBefore(startAt: string, about: string): Pick<Booking, 'createdAt' | 'updatedAt'> {
  const daysAgo = (Date.now() - Date.parse(startAt)) / day + 0.5 + numberOf(idOf(`time of ${about}`), 80) / 10
  return madeDaysAgo(daysAgo > 0 ? daysAgo : 1 + numberOf(idOf(`early ${about}`), 850) / 10)
}

/** Whoever could be there is. */
export function checkedIn(startAt: string): Pick<Booking, 'checkedInAt'> {
  return startAt < new Date().toISOString() ? { checkedInAt: startAt } : {}
}

function wholeDay(day: number): Partial<Booking> {
  const end = new Date(Date.parse(onDay(day + 1, '00:00')) - 1)
  return { startAt: onDay(day, '00:00'), endAt: end.toISOString(), isAllDay: true }
}

function isClosed(id: string): boolean {
  return places.some((place) => place.id === id && place.isReservable === false)
}
