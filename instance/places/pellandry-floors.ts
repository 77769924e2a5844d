import { idOf } from '../core/ids'
import { harbourHouse, jaipurWorkshop, millYard, netStore, oldTown, porto, saltAndSail } from '../locations/pellandry'
import { madeDaysAgo } from '../core/times'
import type { FloorPlan } from '../maps/layer'
import { corridors, plan, servicesLayer } from '../maps/pellandry-plans'
import type { Floor } from './floor'

export const groundFloor = idOf('floor of Mill Yard')
export const firstFloor = idOf('first floor of Harbour House')
export const secondFloor = idOf('second floor of Harbour House')
export const attic = idOf('third floor of Old Town')
export const portoFloor = idOf('first floor of Porto')

export const loft = idOf('floor of Salt & Sail loft')
export const netFloor = idOf('floor of Net store')
export const workshopFloor = idOf('floor of Jaipur workshop')

/** Only Harbour House, Mill Yard and the loft have been drawn. The boathouse is one open hall. */
export const floors: Floor[] = [
  {
    id: firstFloor,
    name: 'Floor 1',
    number: 1,
    locationId: harbourHouse,
    plans: [plan(firstFloor, { path: path(firstFloor) })],
    ...madeDaysAgo(900),
  },
  {
    id: secondFloor,
    name: 'Floor 2',
    number: 2,
    locationId: harbourHouse,
    plans: [plan(secondFloor, { path: path(secondFloor) }), plan(secondFloor, { layerId: servicesLayer })],
    ...madeDaysAgo(900),
  },
  {
    id: groundFloor,
    name: 'Ground floor',
    number: 0,
    locationId: millYard,
    plans: [plan(groundFloor)],
    ...madeDaysAgo(140),
  },
  { id: attic, name: 'Floor 3', number: 3, locationId: oldTown, ...madeDaysAgo(900) },
  { id: portoFloor, name: 'Floor 1', number: 1, locationId: porto, ...madeDaysAgo(700) },
  { id: loft, name: 'Loft', number: 1, locationId: saltAndSail, plans: [plan(loft)], ...madeDaysAgo(180) },
  {
    id: workshopFloor,
    name: 'Ground floor',
    number: 0,
    locationId: jaipurWorkshop,
    plans: [plan(workshopFloor)],
    ...madeDaysAgo(20),
  },
  { id: netFloor, name: 'Ground floor', number: 0, locationId: netStore, ...madeDaysAgo(170) },
]

function path(floor: string): FloorPlan['path'] {
  return { id: idOf(`path of ${floor}`), settingId: idOf(`setting of the path of ${floor}`), geoJSON: corridors }
}
