import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { harbourHouse, millYard, oldTown, porto } from './locations'
import { people } from './people'
import { madeDaysAgo } from './times'

/** A room, or a desk, that people can book. */
export interface Place extends Stored {
  name: string
  type: 'Room' | 'Space'
  /** Such as "Desk": see `FloorplanEditorEnums.POIs`. */
  subType: string
  /** The building that it is in. */
  locationId: string
  floorName: string
  capacity: number
  /** Markup. */
  description: string
}

export const birch = idOf('place Birch')
export const alder = idOf('place Alder')

const rooms: Place[] = [
  { ...room('Birch', harbourHouse, 'Floor 2', 8), description: '<p>The long table, and the good screen.</p>' },
  room('Alder', harbourHouse, 'Floor 2', 4),
  { ...room('Nutshell', harbourHouse, 'Floor 1', 1), subType: 'PhoneBooth' },
  { ...room('Kiln room', millYard, 'Ground floor', 12), subType: 'TrainingRoom' },
  room('Loft', oldTown, 'Floor 3', 6),
  room('Tejo', porto, 'Floor 1', 10),
]

/** Everybody has a usual one, in the building where they work. */
const desks = people
  .filter(({ status, accountId }) => status === 'active' && !accountId)
  .map(({ id, homeNetworkId }, index): Place => ({
    id: idOf(`desk of ${id}`),
    name: `Desk 2.${index + 11}`,
    type: 'Space',
    subType: 'Desk',
    locationId: homeNetworkId,
    floorName: 'Floor 2',
    capacity: 1,
    description: '',
    picture: 'desk.svg',
    ...madeDaysAgo(700),
  }))

export const places: Place[] = [...rooms, ...desks]

/** What people may book here. */
export const reservationConfiguration = {
  resourceReservationConfiguration: {
    isWorkspaceReservationEnabled: true,
    isBuildingReservationEnabled: true,
    isVisitorReservationEnabled: true,
  },
}

function room(name: string, locationId: string, floorName: string, capacity: number): Place {
  return {
    id: idOf(`place ${name}`),
    name,
    type: 'Room',
    subType: 'MeetingRoom',
    locationId,
    floorName,
    capacity,
    description: '',
    picture: 'room.svg',
    ...madeDaysAgo(900),
  }
}
