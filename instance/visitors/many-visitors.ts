/*
 * Adds visitors in bulk, and past visits for some of them, all with the first person as host and
 * in the first location that has a parent. Without either, nothing is added.
 */
import type { Data } from '../core/data'
import { onDay } from '../core/times'
import { visit } from './visit'
import { visitor } from './visitor'

const firstNames = ['Ava', 'Bela', 'Cleo', 'Dag', 'Ebba', 'Finn', 'Gita', 'Hal', 'Inés', 'Jon', 'Kaya', 'Leif', 'Mira']
const lastNames = ['Ashby', 'Brook', 'Castell', 'Dover', 'Eskola', 'Fenn', 'Greve', 'Holm', 'Ito', 'Juhl', 'Kerr']

/** For trying how lists cope: 20,000 people, of whom each tenth came once in the last year. */
export function addManyVisitors(data: Data): void {
  const [host] = data.people.all()
  const building = data.locations.all().find(({ parentId }) => parentId)
  if (!host || !building) return
  const before = data.visitors.all().length
  // Numbers go on from the visitors already there: with 30 of them, from 30 to 20,029.
  for (let number = before; number < before + 20_000; number++) {
    const firstName = firstNames[number % firstNames.length] ?? ''
    const lastName = `${lastNames[number % lastNames.length]}-${number}`
    const { id } = data.visitors.add(visitor({ firstName, lastName, email: `guest${number}@many.example` }))
    if (number % 10 > 0) continue
    // The remainder is 0 to 364, so the days run from -1 back to -365.
    const [startAt, endAt] = ['10:00', '11:00'].map((time) => onDay(-1 - (number % 365), time)) as [string, string]
    const title = `Visit number ${number}`
    data.visits.add(visit({ hostId: host.id, resourceId: building.id, visitorIds: [id], title, startAt, endAt }))
  }
}
