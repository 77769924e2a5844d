/*
 * Builds the sample concierges and their saved filters. Every id is made from a name by idOf, so
 * two entries of one kind with the same name would ask for the same id.
 */
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { harbourHouse, millYard, northCoast } from '../locations/pellandry'
import { hannah, isla, maya, zainab } from '../people/pellandry'
import { alder, bigTable, birch, cedar } from '../places/pellandry-rooms'
import { concierge } from './concierge'
import type { SavedFilter } from './saved-filter'

const grants = [
  { person: maya, locationId: harbourHouse },
  { person: hannah, locationId: millYard },
  // What others have booked there stays, unless they give it up themselves.
  { person: zainab, locationId: millYard, permissions: ['Create', 'Edit'] },
  { person: isla, locationId: northCoast },
]

const concierges = grants.map(({ person, ...grant }) =>
  concierge({ id: idOf(`concierge ${person.firstName}`), personId: person.id, ...grant, ...madeDaysAgo(120) }),
)

const conciergeFilters: SavedFilter[] = [
  dashboard('Meeting rooms', [birch, alder, cedar, bigTable]),
  // The pottery has moved out since.
  dashboard('For customers', [idOf('place Old pottery'), cedar, birch]),
]

export const records: Organisation = { concierges, conciergeFilters }

/**
 * As a function declaration it is hoisted, and the list above can call it while the module loads;
 * an arrow function in a const down here would throw there. Each filter made here belongs to the
 * same person.
 */
function dashboard(name: string, value: string[]): SavedFilter {
  return {
    id: idOf(`dashboard ${name}`),
    personId: maya.id,
    name,
    queries: [{ field: 'resourceIds', value }],
    ...madeDaysAgo(30),
  }
}
