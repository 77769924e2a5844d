/*
 * Picks the rooms of a calendar account that may be taken over, and shapes its rooms and buildings
 * for display. The choice looks up the mappings of a room's building and floor, then tests the
 * room against the filters of the enabled rules. The display functions need the account alone and
 * ignore mappings and rules.
 */
import type {
  ProviderFilter,
  ProviderMapping,
  ProviderRule,
  ServerProviderBuilding,
  ServerProviderResource,
} from '~/data/reservations/outside-calendars/reservation-provider'
import { groupBy } from '../core/derive'
import { fold } from '../core/fold'
import { omit } from '../core/table'
import type { CalendarAccount, CalendarRoom } from './calendar-provider'

/** A room that is taken over, with where its building and its floor go. */
export interface ChosenRoom {
  room: CalendarRoom
  building: ProviderMapping
  /** Missing where buildings have none. */
  floor?: ProviderMapping
}

/** The rooms in buildings and on floors that are taken over, as far as the rules let them. */
export function chooseRooms(
  { rooms }: CalendarAccount,
  mappings: ProviderMapping[] = [],
  rules: ProviderRule[] = [],
): ChosenRoom[] {
  // The type is part of the key, so a building and a floor with the same id stay apart. Of two
  // mappings for one resource the later counts.
  const taken = new Map(
    mappings
      .filter(({ targetOption }) => targetOption !== 'None')
      .map((mapping) => [`${mapping.providerResourceType} ${mapping.providerResourceId}`, mapping]),
  )
  // Filters of different rules end up in one list, so a room has to pass each of them. Without
  // filters it passes.
  const filters = rules.filter(({ isDisabled }) => !isDisabled).flatMap((rule) => rule.filters)
  return rooms.flatMap((room) => {
    const [building, floor] = [taken.get(`Building ${room.buildingId}`), taken.get(`Floor ${room.floorId}`)]
    // A room without a floor needs only its building; one with a floor is left out when that floor
    // is unmapped or set to 'None'.
    if (!building || (room.floorId && !floor)) return []
    return filters.every((filter) => fits(room, filter)) ? [{ room, building, floor }] : []
  })
}

export function showRoom({ buildings }: CalendarAccount, room: CalendarRoom): ServerProviderResource {
  const building = buildings.find(({ id }) => id === room.buildingId)
  return {
    ...omit(room, ['buildingId', 'floorId']),
    building: building?.name,
    floor: building?.floors?.find(({ id }) => id === room.floorId)?.name,
    city: building?.city,
    state: building?.state,
  }
}

export function showBuildings({ buildings, rooms }: CalendarAccount): ServerProviderBuilding[] {
  // Each room is filed twice, and the prefixes keep building and floor ids apart.
  const roomsBy = groupBy(rooms, ({ buildingId = '', floorId = '' }) => [`in ${buildingId}`, `on ${floorId}`])
  return buildings.map(({ floors = [], ...building }) => ({
    ...building,
    resourceCount: roomsBy.get(`in ${building.id}`)?.length ?? 0,
    floors: floors.map((floor) => ({ ...floor, resourceCount: roomsBy.get(`on ${floor.id}`)?.length ?? 0 })),
  }))
}

function fits(room: CalendarRoom, { operator, propertyName, values }: ProviderFilter): boolean {
  const { id, name, email = '', providerFacilities = [] } = room
  const known = { roomId: [id], roomName: [name], roomEmail: [email], facilities: providerFacilities }[
    propertyName
  ].map(fold)
  const isWhole = operator === 'Equals' || operator === 'NotEquals'
  // One match is enough, and a 'Not' operator turns the result round: NotEquals with A and B lets
  // a room through only if it is neither. Without values nothing is found, so 'Equals' refuses the
  // room and 'NotEquals' keeps it.
  const isFound = values.some((value) =>
    known.some((text) => (isWhole ? text === fold(value) : text.includes(fold(value)))),
  )
  return isFound === !operator.startsWith('Not')
}
