import type { PlanShape } from '~/data/maps/map-item'
import type { ReservationRule } from '~/data/reservations/reservation-rule'
import type { Organisation } from '../core/data'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { idOf } from '../core/ids'
import { newAccount } from '../accounts/pellandry'
import { attic, firstFloor, floors, groundFloor, loft, netFloor, portoFloor, secondFloor } from './pellandry-floors'
import { kilnsideShop } from '../locations/pellandry'
import type { Person } from '../core/person'
import { zoneOfDesk } from '../maps/pellandry'
import { desk, desksOnAFloor, servicesLayer } from '../maps/pellandry-plans'
import { box, point } from '../maps/shapes'
import { aylin, jonas, people } from '../people/pellandry'
import { madeDaysAgo } from '../core/times'
import type { Place } from './place'

export const birch = idOf('place Birch')
export const alder = idOf('place Alder')
export const nutshell = idOf('place Nutshell')
export const kilnRoom = idOf('place Kiln room')
export const wheelRoom = idOf('place Wheel room')

export const whatToWear: ReservationRule = {
  id: idOf('rule of the kiln room'),
  name: 'Closed shoes, tied hair',
  category: ReservationEnums.RuleCategory.Checkpoint,
  type: 'Notice',
  organizerCompliance: 'Required',
  attendeeCompliance: 'Required',
}

const rooms: Place[] = [
  {
    ...room('Birch', secondFloor, 8, box(228, 14, 250, 150)),
    description: '<p>The long table, and the good screen.</p>',
  },
  room('Alder', secondFloor, 4, box(14, 14, 206, 150)),
  { ...room('Nutshell', firstFloor, 1, box(812, 184, 114, 64)), subType: 'PhoneBooth' },
  {
    ...room('Kiln room', groundFloor, 12, box(228, 14, 250, 150)),
    subType: 'TrainingRoom',
    reservationRules: [whatToWear],
  },
  room('Loft', attic, 6),
  room('Tejo', portoFloor, 10),
  room('Halyard', loft, 8, box(228, 14, 250, 150)),
  room('Cork', netFloor, 4),
  { ...room('Wheel room', undefined, 3), locationId: kilnsideShop, accountId: newAccount.id },
]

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
  const [floor, index] = seat < desksOnAFloor ? [top, seat] : [below[0] ?? top, seat - desksOnAFloor]
  const id = idOf(`desk of ${owner.id}`)
  const zoneId = floor?.id === secondFloor ? zoneOfDesk(index) : undefined
  return {
    id,
    name: `Desk ${floor?.number ?? 0}.${String(index + 1).padStart(2, '0')}`,
    type: 'Space',
    subType: 'Desk',
    locationId: owner.homeNetworkId,
    floorId: floor?.id,
    capacity: 1,
    description: '',
    picture: 'desk.svg',
    spots: floor?.plans && [{ id: idOf(`spot of ${id}`), geoJSON: desk(index), zoneId }],
    ...madeDaysAgo(700),
  }
})

export const places: Place[] = [...rooms, ...others, ...desks]

export const records: Organisation = { places, floors }

function room(name: string, floorId: string | undefined, capacity: number, geoJSON?: PlanShape): Place {
  return { ...other(name, floorId, geoJSON), type: 'Room', subType: 'MeetingRoom', capacity, picture: 'room.svg' }
}

/** What nobody books, on the floor's own plan unless it lies on other layers. */
function other(
  name: string,
  floorId?: string,
  geoJSON?: PlanShape,
  layerIds: (string | undefined)[] = [undefined],
): Place {
  const id = idOf(`place ${name}`)
  return {
    id,
    name,
    type: 'POI',
    subType: '',
    locationId: floors.find((floor) => floor.id === floorId)?.locationId ?? '',
    floorId,
    capacity: 0,
    description: '',
    ...(geoJSON && {
      spots: layerIds.map((layerId) => ({ id: idOf(`spot of ${id}${layerId ?? ''}`), layerId, geoJSON })),
    }),
    ...madeDaysAgo(900),
  }
}
