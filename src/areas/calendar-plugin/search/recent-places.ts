import { reservationPlacesHelper } from '~/data/reservations/availability/reservation-places-helper'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { findPlaces, type FoundPlace } from '../places/find-places'
import { readKindsForMeetings } from '../shell/pane-views'

const { Building, Room, Space } = ReservationEnums.ResourceType

/** What a search lists apart, with the type of each. */
export const placeTypes = { rooms: Room, spaces: Space, buildings: Building }

export type FoundKind = keyof typeof placeTypes

/** The most places of each kind that people see before they search. */
const maxDisplayedResources = 5

/** Where the person has booked lately, else what lies around them. */
export async function getRecentPlaces(filters: WorkspaceFilters): Promise<Record<FoundKind, readonly FoundPlace[]>> {
  const { hasHistory, workspaces, ...recent } = await reservationPlacesHelper.getRecentWorkspaces(filters)
  const isRoom = ({ type }: FoundPlace) => type === Room
  const [rooms, spaces] = hasHistory
    ? [recent.rooms, recent.spaces]
    : [workspaces.filter(isRoom), workspaces.filter((place) => !isRoom(place))]
  const buildings = recent.buildings.slice(0, maxDisplayedResources)
  return {
    rooms: rooms.slice(0, maxDisplayedResources),
    spaces: spaces.slice(0, maxDisplayedResources),
    buildings: readKindsForMeetings()?.buildings ? await withStatus(buildings, filters) : buildings,
  }
}

/** Only a search knows how buildings stand. */
async function withStatus(buildings: readonly FoundPlace[], filters: WorkspaceFilters): Promise<readonly FoundPlace[]> {
  if (buildings.length === 0) return buildings
  const wanted = { resourceIds: buildings.map(({ id }) => id), limit: maxDisplayedResources }
  const found = await findPlaces(Building, filters, wanted).catch(() => undefined)
  const statuses = new Map(found?.items.map(({ id, reservableStatus }) => [id, reservableStatus]))
  return buildings.map((building) =>
    statuses.has(building.id) ? { ...building, reservableStatus: statuses.get(building.id) } : building,
  )
}
