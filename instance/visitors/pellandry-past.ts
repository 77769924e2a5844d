/*
 * Makes up past visits for the regulars, with the records of who came. While the module loads,
 * each workday from day -90 to day -8 is tried at three hours, and visitOn gives back a visit or
 * an empty list. The results are then split into visits and guest records, which belong together
 * by guest id.
 */
import { fold } from '../core/fold'
import { idOf, numberOf } from '../core/ids'
import { onDay } from '../core/times'
import { harbourHouse, millYard, saltAndSail } from '../locations/pellandry'
import { people } from '../people/pellandry'
import { isWorkday } from '../reservations/pellandry-desks'
import { company } from './pellandry-people'
import { type Visit, visit, type VisitGuest } from './visit'
import { type Visitor, visitor } from './visitor'

/** They come again and again. */
export const regulars: Visitor[] = [
  ['Nils', 'Aronsson', 'supplier'],
  ['Fatou', 'Diallo', 'supplier'],
  ['Petra', 'Kovač', 'supplier'],
  ['Owen', 'Price', 'courier'],
  ['Lucía', 'Ortega', 'guest'],
  ['Bram', 'de Wit', 'guest'],
  ['Sunita', 'Rao', 'guest'],
  ['Theo', 'Marchetti', 'candidate'],
  ['Yuki', 'Tanabe', 'guest'],
].map(([firstName = '', lastName = '', visitorType]) =>
  visitor({
    firstName,
    lastName,
    visitorType,
    email: `${fold(lastName).replaceAll(' ', '-')}@visitors.example`,
    customFields: [{ id: company, value: 'Quay Supplies' }],
  }),
)

/**
 * These lists have to stand above past, which calls visitOn while the module loads and would
 * otherwise find them uninitialised.
 */
const hosts = people.filter(({ status, accountId }) => status === 'active' && !accountId)
/**
 * Repeated entries weigh the choice: Harbour House has three of the five places.
 */
const buildings = [harbourHouse, harbourHouse, harbourHouse, millYard, saltAndSail]
const purposes = ['meeting', 'meeting', 'meeting', 'delivery', 'maintenance', 'interview']

/** Whoever looks back finds three months of visits. Last week has its own. */
const past = Array.from({ length: 83 }, (_, index) => index - 90)
  .filter(isWorkday)
  .flatMap((day) => [9, 11, 14].flatMap((hour) => visitOn(day, hour)))

export const pastVisits: Visit[] = past.map(({ made }) => made)
export const pastGuests: VisitGuest[] = past.flatMap(({ guest }) => guest)

function visitOn(day: number, hour: number) {
  const about = `past visit on ${day} at ${hour}`
  // Each choice takes its number from an id made of day, hour and its own name, so a further
  // choice doesn't shift the others.
  const deal = (what: string, limit: number) => numberOf(idOf(`${about}: ${what}`), limit)
  const from = <Item>(items: readonly Item[], what: string) => items[deal(what, items.length)]
  const [host, somebody] = [from(hosts, 'host'), from(regulars, 'visitor')]
  if (!host || !somebody || deal('whether', 3) === 0) return []

  const startAt = onDay(day, `${hour}:00`)
  const isDropIn = deal('drop-in', 8) === 0
  // A drop-in is created as it starts. With a 3 dealt, an invitation for day -20 dates from day
  // -24.
  const createdAt = isDropIn ? startAt : onDay(day - 1 - deal('when', 6), '10:00')
  const made = visit({
    id: idOf(about),
    title: 'Visit',
    hostId: host.id,
    resourceId: from(buildings, 'building') ?? harbourHouse,
    purpose: from(purposes, 'purpose'),
    visitorIds: [somebody.id],
    startAt,
    endAt: onDay(day, `${hour + 1}:00`),
    ...(isDropIn && { dropIn: 'confirmed' }),
    createdAt,
    updatedAt: createdAt,
  })
  const [guest] = made.guests
  // Drop-ins have come in any case. An invited guest who is dealt a 0 gets no record and so stayed
  // away.
  const hasCome = guest && (isDropIn || deal('comes', 9) > 0)
  const times = { createdAt: startAt, updatedAt: startAt, checkedInAt: startAt, checkedOutAt: made.endAt }
  return { made, guest: hasCome ? [{ id: guest.id, ...times }] : [] }
}
