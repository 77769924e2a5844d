import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { createTask, type Task } from '~/platform/requests/task'
import { sessionService } from '~/platform/session/session-service'
import { byName } from '~/platform/texts/order'
import { reservationHistory, type ReservationHistory } from '../bookings/reservation-history'
import { placeCards, type PlaceCard } from '../places/place-cards'
import type { Resource } from '../places/resource'
import { resourceClient } from '../places/resource-client'
import { getResourceTypeFilters } from '../places/resource-types'
import { availabilityClient } from './availability-client'
import type { ReservableResource } from './reservable-resource'
import { getReservablesCriteriaFiltersPost } from './reservable-search'
import type { WorkspaceFilters } from './workspace-filters'

/** Places to start from, before somebody types anything. */
export interface RecentPlaces {
  /** Whether they are the person's own, or just what lies around them. */
  hasHistory: boolean
  buildings: (Resource & PlaceCard)[]
  rooms: RecentWorkspace[]
  /** Desks, and whatever else isn't a room. */
  spaces: RecentWorkspace[]
  /** Rooms and spaces together. */
  workspaces: RecentWorkspace[]
}

export interface RecentWorkspace extends ReservableResource, PlaceCard {
  /** When the person has booked it last. */
  reservedAt?: Date
}

export const reservationPlacesHelper = {
  ...placeCards,

  /**
   * Where the signed-in person has booked lately, the latest first, with how those places stand at the time of the filters.
   * For people who have booked nothing yet: the buildings around them, or, where there is only one, places in it.
   */
  getRecentWorkspaces: (filters: Partial<WorkspaceFilters>, limit = 15): Task<RecentPlaces> =>
    reservationHistory
      .getReservationHistory()
      .map((history) =>
        history.resources.length > 0 ? findBookedPlaces(history, filters, limit) : getHomeLocation(filters, limit),
      ),
}

/** If one half can't be read, it stays empty. */
async function findBookedPlaces(
  history: ReservationHistory,
  filters: Partial<WorkspaceFilters>,
  limit: number,
): Promise<RecentPlaces> {
  const resourceIds = [...history.rooms, ...history.spaces]
  const [buildings, places] = await Promise.allSettled([
    getBuildings(history.buildings, limit),
    getReservableResources(filters, { resourceIds, limit }),
  ])
  if (buildings.status === 'rejected' && places.status === 'rejected') throw places.reason
  const found = places.status === 'fulfilled' ? places.value : { rooms: [], spaces: [] }
  const rooms = setEventOrder(found.rooms, history)
  const spaces = setEventOrder(found.spaces, history)
  return {
    hasHistory: true,
    buildings: buildings.status === 'fulfilled' ? buildings.value : [],
    rooms,
    spaces,
    workspaces: setEventOrder([...rooms, ...spaces], history),
  }
}

/** The latest booking first; places that were only booked along with others come last. */
function setEventOrder(places: RecentWorkspace[], { events }: ReservationHistory): RecentWorkspace[] {
  for (const place of places) {
    const latest = events.find(({ resource }) => resource?.id === place.id)
    if (latest?.createdAt) place.reservedAt = new Date(latest.createdAt)
  }
  const timeOf = ({ reservedAt }: RecentWorkspace) => reservedAt?.getTime() ?? 0
  return places.toSorted((one, other) => timeOf(other) - timeOf(one))
}

async function getHomeLocation(filters: Partial<WorkspaceFilters>, limit: number): Promise<RecentPlaces> {
  const { items } = await resourceClient.getMyBuildings({
    limit,
    sortBy: 'name',
    filters: [
      { key: 'locationid', value: sessionService.getUserSession().currentNetworkId },
      { key: 'includesourceobject', value: true },
      { key: 'includeHealthInfo', value: true },
    ],
  })
  const buildings = items.map(placeCards.processBuilding)
  const around = { hasHistory: false, buildings, rooms: [], spaces: [], workspaces: [] }
  return buildings.length > 1 ? around : getHomeWorkspaces(around, filters, buildings[0]?.id)
}

const fewPlaces = 12

/** Never rejects: what is there already is better than nothing. */
async function getHomeWorkspaces(
  around: RecentPlaces,
  filters: Partial<WorkspaceFilters>,
  buildingId: string | undefined,
): Promise<RecentPlaces> {
  const found = await getReservableResources(filters, { buildingId, limit: fewPlaces }).catch(() => undefined)
  const workspaces = found ? [...found.rooms, ...found.spaces].toSorted(byName) : []
  if (buildingId) return { ...around, workspaces }
  const buildingIds = new Set(workspaces.flatMap(({ networkId }) => networkId ?? []))
  const buildings = await getBuildings([...buildingIds], fewPlaces).catch(() => [])
  return { ...around, workspaces, buildings: [...around.buildings, ...buildings] }
}

/** Without any ids the server would list all buildings. */
function getBuildings(ids: string[], limit: number): Task<(Resource & PlaceCard)[]> {
  if (ids.length === 0) return createTask((work) => work.resolve([]))
  const filters = [
    { key: 'includesourceobject', value: true },
    { key: 'includeHealthInfo', value: true },
    { key: 'ids', value: ids.join(',') },
  ]
  return resourceClient
    .getResources({ limit, sortBy: 'name', filters })
    .map(({ items }) => items.map(placeCards.processBuilding))
}

interface Among {
  resourceIds?: string[]
  buildingId?: string
  limit: number
}

/** Rooms and desks with how they stand at the time of the filters: only some of them, or those in a building. */
function getReservableResources(
  filters: Partial<WorkspaceFilters>,
  { resourceIds, buildingId, limit }: Among,
): Task<Pick<RecentPlaces, 'rooms' | 'spaces'>> {
  const isAnyKind = !filters.type || filters.type === 'all'
  const query = getReservablesCriteriaFiltersPost(isAnyKind ? { ...filters, type: getResourceTypeFilters() } : filters)
  return availabilityClient
    .getReservableResourcesPost({
      ...query,
      ...(resourceIds && { resourceIds }),
      ...(buildingId && { locationId: buildingId }),
      limit,
      includeSourceObject: true,
    })
    .map(({ items }) => {
      const places = items.map(placeCards.processWorkspace)
      const isRoom = ({ type }: RecentWorkspace) => type === ReservationEnums.ResourceType.Room
      return { rooms: places.filter(isRoom), spaces: places.filter((place) => !isRoom(place)) }
    })
}
