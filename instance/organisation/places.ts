/*
 * Makes all that can be booked: rooms that are written out, and a desk for each active person
 * whose record names no account. A room takes its building from its floor; a desk takes it from
 * its owner's home location, and then the last floor listed there. Desk ids contain the owner's
 * id, which lets bookings name a desk without looking it up. Desk numbers run on across buildings,
 * from 2.11 for Maya, who comes first.
 */
import type { ReservationConfiguration } from '~/data/reservations/reservation-configuration'
import type { ReservationRule } from '~/data/reservations/reservation-rule'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { newAccount } from './account'
import { attic, firstFloor, floors, groundFloor, portoFloor, secondFloor } from './floors'
import { kilnsideShop } from './locations'
import { hannah, maya, people } from './people'
import { madeDaysAgo } from './times'

/** A room, or a desk, that people can book. */
export interface Place extends Stored {
  name: string
  type: 'Room' | 'Space'
  /** Such as "Desk": see `FloorplanEditorEnums.POIs`. */
  subType: string
  /** The building that it is in. */
  locationId: string
  /**
   * Missing for the Wheel room, and for a desk in a building without a listed floor.
   */
  floorId?: string
  capacity: number
  /** Markup. */
  description: string
  /** What people have to do before they come. */
  checkpoint?: ReservationRule
}

/**
 * These ids use the same words as `room` does, "place" and the name. Rename a room in both spots,
 * or its bookings lead nowhere.
 */
export const birch = idOf('place Birch')
export const alder = idOf('place Alder')
export const nutshell = idOf('place Nutshell')
export const kilnRoom = idOf('place Kiln room')
export const wheelRoom = idOf('place Wheel room')

/**
 * Whatever follows the spread replaces a default of `room`. The Wheel room has no floor to take a
 * building from, so it must name its own.
 */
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
  .map(({ id, homeNetworkId }, index): Place => ({
    id: idOf(`desk of ${id}`),
    name: `Desk 2.${index + 11}`,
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

/** What people may book here. */
export const reservationConfiguration: ReservationConfiguration = {
  resourceReservationConfiguration: {
    isWorkspaceReservationEnabled: true,
    isBuildingReservationEnabled: true,
    isVisitorReservationEnabled: true,
  },
  defaultWorkspaceReservationDuration: 60,
}

/** Somebody who looks after other people's bookings in a building. */
export interface Concierge extends Stored {
  personId: string
  locationId: string
}

/**
 * Each looks after the building where they work: Hannah has Mill Yard, and Maya has Harbour House,
 * the default of `person`.
 */
export const concierges: Concierge[] = [maya, hannah].map(({ id, firstName, homeNetworkId }) => ({
  id: idOf(`concierge ${firstName}`),
  personId: id,
  locationId: homeNetworkId,
  ...madeDaysAgo(120),
}))

/**
 * An unknown or missing floor leaves `locationId` empty instead of failing.
 */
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
