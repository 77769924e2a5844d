import type { MapItemStyle, PlanShape } from '~/data/maps/map-item'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { firstFloor, floors, secondFloor, topFloor, workshopFloor } from './pellandry-floors'
import { glazeRoom, other, rooms, willow } from './pellandry-rooms'
import type { Person } from '../core/person'
import { zoneOfDesk } from '../maps/pellandry'
import * as plans from '../maps/pellandry-plans'
import { aylin, jonas, people } from '../people/pellandry'
import { madeDaysAgo } from '../core/times'
import { type Place, deskOf } from './place'
import { resourceLink } from './resource-link'

const { cablesLayer, desk, desksOnAFloor, inHouse, servicesLayer, shafts, spotInHouse } = plans

/** The ways from floor to floor. Those with the same id lie one above the other. */
const connections = [firstFloor, secondFloor, topFloor].flatMap((floorId, index) => {
  const way = (name: string, subType: string, geoJSON: PlanShape, layers?: (string | undefined)[]) => ({
    ...other(`${name} on floor ${index + 1}`, floorId, geoJSON, layers),
    name,
    subType,
    verticalNavigationId: `HARBOUR ${name.toUpperCase()}`,
  })
  return [
    way('Lift', 'Elevator', shafts.lift, floorId === secondFloor ? [undefined, servicesLayer] : undefined),
    way('Stairs', 'Stairs', shafts.stairs),
    ...(floorId === topFloor ? [] : [way('Goods lift', 'Elevator', shafts.goodsLift)]),
  ]
})

const others: Place[] = [
  ...connections,
  { ...small(other('Front door', firstFloor, spotInHouse(660, 606))), subType: 'Entrance' },
  // Came with the last delivery, and isn't on the plan yet, as two rooms there.
  { ...other('Lockers', firstFloor), subType: 'Locker' },
  { ...other('Coffee bar', firstFloor, inHouse(664, 14, 262, 150)), subType: 'Kitchen' },
  drawnAs({ showLabel: 'Show' }, other('Reception', firstFloor, inHouse(548, 184, 236, 192))),
  drawnAs({ showLabel: 'Show' }, other('Showroom', firstFloor, inHouse(36, 396, 748, 192))),
  { ...small(other('Bridge to the quay', secondFloor, spotInHouse(798, 608))), subType: 'Entrance' },
  { ...other('Kitchen', secondFloor, inHouse(664, 14, 262, 150), [undefined, servicesLayer]), subType: 'Kitchen' },
  { ...small(other('Printer', secondFloor, spotInHouse(571, 150), [servicesLayer])), subType: 'Printer' },
  { ...small(other('Fuse box', secondFloor, spotInHouse(30, 600), [cablesLayer])), subType: 'MaintenanceRoom' },
  { ...other('Canteen', topFloor, inHouse(600, 14, 326, 150)), subType: 'Kitchen' },
  drawnAs({ showLabel: 'Show' }, other('Roof terrace', topFloor, inHouse(232, 14, 346, 590))),
  { ...other('Archive', topFloor, inHouse(14, 14, 200, 150)), type: 'Room', subType: 'Room', isReservable: false },
]

/** Without an outline of its own, and less than three metres wide. */
function small(place: Place): Place {
  return drawnAs({ markerSize: 1.5 }, place)
}

function drawnAs(style: MapItemStyle, place: Place): Place {
  return { ...place, spots: place.spots?.map((spot) => ({ ...spot, style })) }
}

/** Everybody has a usual desk, in the building where they work. Aylin has her kitchen. */
const owners = people.filter(({ id, status, accountId }) => status === 'active' && id !== aylin.id && !accountId)
const seatOfJonas = 14

function seatOf({ id, homeNetworkId }: Person): number {
  if (id === jonas.id) return seatOfJonas
  const others = owners.filter((owner) => owner.homeNetworkId === homeNetworkId && owner.id !== jonas.id)
  const index = others.findIndex((owner) => owner.id === id)
  return index < seatOfJonas ? index : index + 1
}

/** Their screens are being repaired. */
const closedDesks = ['Desk 2.10', 'Desk 2.28']
const floorsWithDesks = floors.filter(({ id }) => id !== topFloor)

const desks = owners.map((owner): Place => {
  const [top, ...below] = floorsWithDesks.filter(({ locationId }) => locationId === owner.homeNetworkId).toReversed()
  const seat = seatOf(owner)
  const isAtTop = seat < desksOnAFloor
  const floor = isAtTop ? top : (below[0] ?? top)
  const place = seatAt(deskOf(owner.id), floor?.id ?? '', isAtTop ? seat : seat - desksOnAFloor)
  return closedDesks.includes(place.name) ? { ...place, isReservable: false } : place
})

function seatAt(id: string, floorId: string, index: number): Place {
  const floor = floors.find((one) => one.id === floorId)
  const zoneId = zoneOfDesk(floorId, index)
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

/** The first floor has twelve desks. Some belong to those for whom there was no room above. */
const ownDesksBelow = desks.filter(({ floorId }) => floorId === firstFloor).length
const freeCount = 12 - ownDesksBelow

/** Nobody's own, on the first floor, where one more came each week. The last one wobbles. */
const freeDesks = Array.from({ length: freeCount }, (_, index): Place => {
  const seat = {
    ...seatAt(idOf(`free desk ${index}`), firstFloor, ownDesksBelow + index),
    ...madeDaysAgo(5 + index * 6),
  }
  return index === freeCount - 1 ? { ...seat, status: 'Inactive' } : seat
})

const workshopDesks = Array.from({ length: 6 }, (_, index) =>
  seatAt(idOf(`workshop desk ${index}`), workshopFloor, index),
)

export const places: Place[] = [...rooms, ...others, ...desks, ...freeDesks, ...workshopDesks]

/** What the codes at the doors lead to. */
const resourceLinks = [willow, glazeRoom].map((resourceId) =>
  resourceLink({ id: idOf(`code at ${resourceId}`), resourceId, ...madeDaysAgo(90) }),
)

export const records: Organisation = { places, floors, resourceLinks }
