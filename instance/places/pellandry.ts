import type { Organisation } from '../core/data'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { idOf, numberOf } from '../core/ids'
import { newAccount } from '../accounts/pellandry'
import { attic, firstFloor, floors, groundFloor, portoFloor, secondFloor } from './pellandry-floors'
import { kilnsideShop } from '../locations/pellandry'
import { jonas, people } from '../people/pellandry'
import { madeDaysAgo } from '../core/times'
import type { Place } from './place'

export const birch = idOf('place Birch')
export const alder = idOf('place Alder')
export const nutshell = idOf('place Nutshell')
export const kilnRoom = idOf('place Kiln room')
export const wheelRoom = idOf('place Wheel room')

const rooms: Place[] = [
  { ...room('Birch', secondFloor, 8), description: '<p>The long table, and the good screen.</p>' },
  room('Alder', secondFloor, 4),
  { ...room('Nutshell', firstFloor, 1), subType: 'PhoneBooth' },
  {
    ...room('Kiln room', groundFloor, 12),
    subType: 'TrainingRoom',
    checkpoint: {
      id: idOf('rule of the kiln room'),
      name: 'Closed shoes, tied hair',
      category: ReservationEnums.RuleCategory.Checkpoint,
      type: 'Notice',
      organizerCompliance: 'Required',
      attendeeCompliance: 'Required',
    },
  },
  room('Loft', attic, 6),
  room('Tejo', portoFloor, 10),
  { ...room('Wheel room', undefined, 3), locationId: kilnsideShop, accountId: newAccount.id },
]

/** Everybody has a usual one, in the building where they work. */
const desks = people
  .filter(({ status, accountId }) => status === 'active' && !accountId)
  .map(({ id, homeNetworkId }): Place => ({
    id: idOf(`desk of ${id}`),
    name: `Desk 2.${id === jonas.id ? 15 : 100 + numberOf(id, 900)}`,
    type: 'Space',
    subType: 'Desk',
    locationId: homeNetworkId,
    floorId: floors.findLast(({ locationId }) => locationId === homeNetworkId)?.id,
    capacity: 1,
    description: '',
    picture: 'desk.svg',
    ...madeDaysAgo(700),
  }))

export const places: Place[] = [...rooms, ...desks]

export const records: Organisation = { places, floors }

function room(name: string, floorId: string | undefined, capacity: number): Place {
  return {
    id: idOf(`place ${name}`),
    name,
    type: 'Room',
    subType: 'MeetingRoom',
    locationId: floors.find(({ id }) => id === floorId)?.locationId ?? '',
    floorId,
    capacity,
    description: '',
    picture: 'room.svg',
    ...madeDaysAgo(900),
  }
}
