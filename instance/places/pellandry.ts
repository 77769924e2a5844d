import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { firstFloor, floors, secondFloor, workshopFloor } from './pellandry-floors'
import { glazeRoom, other, rooms, willow } from './pellandry-rooms'
import type { Person } from '../core/person'
import { zoneOfDesk } from '../maps/pellandry'
import { desk, desksOnAFloor, servicesLayer } from '../maps/pellandry-plans'
import { box, point } from '../maps/shapes'
import { aylin, jonas, people } from '../people/pellandry'
import { madeDaysAgo } from '../core/times'
import type { Place } from './place'
import { resourceLink } from './resource-link'

const lift = { subType: 'Elevator', verticalNavigationId: 'HARBOUR LIFT' }

const others: Place[] = [
  { ...other('Lift on floor 1', firstFloor, point(869, 424)), name: 'Lift', ...lift },
  { ...other('Lift on floor 2', secondFloor, point(869, 424), [undefined, servicesLayer]), name: 'Lift', ...lift },
  { ...other('Bridge to the quay', secondFloor, point(798, 608)), subType: 'Entrance' },
  { ...other('Kitchen', secondFloor, box(664, 14, 262, 150), [undefined, servicesLayer]), subType: 'Kitchen' },
  { ...other('Printer', secondFloor, point(571, 150), [servicesLayer]), subType: 'Printer' },
]

/** Everybody has a usual desk, in the building where they work. Aylin has her kitchen. */
const owners = people.filter(({ id, status, accountId }) => status === 'active' && id !== aylin.id && !accountId)
const seatOfJonas = 14

function seatOf({ id, homeNetworkId }: Person): number {
  if (id === jonas.id) return seatOfJonas
  const others = owners.filter((owner) => owner.homeNetworkId === homeNetworkId && owner.id !== jonas.id)
  const index = others.findIndex((owner) => owner.id === id)
  return index < seatOfJonas ? index : index + 1
}

const desks = owners.map((owner): Place => {
  const [top, ...below] = floors.filter(({ locationId }) => locationId === owner.homeNetworkId).toReversed()
  const seat = seatOf(owner)
  const isAtTop = seat < desksOnAFloor
  const floor = isAtTop ? top : (below[0] ?? top)
  return seatAt(`desk of ${owner.id}`, floor?.id ?? '', isAtTop ? seat : seat - desksOnAFloor)
})

function seatAt(name: string, floorId: string, index: number): Place {
  const id = idOf(name)
  const floor = floors.find((one) => one.id === floorId)
  const zoneId = floorId === secondFloor ? zoneOfDesk(index) : undefined
  return {
    id,
    name: `Desk ${floor?.number ?? 0}.${String(index + 1).padStart(2, '0')}`,
    type: 'Space',
    subType: 'Desk',
    locationId: floor?.locationId ?? '',
    floorId,
    capacity: 1,
    description: '',
    picture: 'desk.svg',
    spots: floor?.plans && [{ id: idOf(`spot of ${id}`), geoJSON: desk(index), zoneId }],
    ...madeDaysAgo(700),
  }
}

/** Nobody's own, on the first floor. The last one wobbles. */
const freeDesks = Array.from({ length: 12 }, (_, index): Place => {
  const seat = seatAt(`free desk ${index}`, firstFloor, index)
  return index === 11 ? { ...seat, status: 'Inactive' } : seat
})

const workshopDesks = Array.from({ length: 6 }, (_, index) => seatAt(`workshop desk ${index}`, workshopFloor, index))

export const places: Place[] = [...rooms, ...others, ...desks, ...freeDesks, ...workshopDesks]

/** What the codes at the doors lead to. */
const resourceLinks = [willow, glazeRoom].map((resourceId) =>
  resourceLink({ id: idOf(`code at ${resourceId}`), resourceId, ...madeDaysAgo(90) }),
)

export const records: Organisation = { places, floors, resourceLinks }
