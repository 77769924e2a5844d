import type { Network } from '~/data/locations/network'
import { networkService } from '~/data/locations/network-service'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { createTask, type Task } from '~/platform/requests/task'
import type { Resource } from '../places/resource'
import { resourceClient } from '../places/resource-client'
import { getResourceTypeFilters } from '../places/resource-types'
import { availabilityClient } from './availability-client'

/** A location with what people can book there. */
export interface HomeBuilding {
  location: Network
  isBuilding: boolean
  /** Only of a building. */
  building?: Resource
  hasReservableWorkspaces?: boolean
  /** Whether people can book a pass for the building itself. */
  isReservable?: boolean
}

/** The location that was asked for last. */
let homeLocation: HomeBuilding | undefined

/**
 * A location, or the one where the signed-in person works. It is read once, until somebody asks for another. Nothing for
 * people without a place of work.
 */
export async function getMyHomeBuilding(
  locationId: string | undefined = userPreferenceHelper.getCurrentUser()?.homeNetworkId,
): Promise<HomeBuilding | undefined> {
  if (!locationId) return undefined
  if (homeLocation?.location.id !== locationId) homeLocation = await findBuilding(locationId)
  return homeLocation
}

/** How many floors of a building are in use. */
export function getAvailableFloorCount(buildingId: string | null | undefined): Task<number> {
  if (!buildingId) return createTask((work) => work.resolve(0))
  const filters = [
    { key: 'networkid', value: buildingId },
    { key: 'includesourceobject', value: true },
    { key: 'currentstatus', value: 'Active' },
    { key: 'types', value: 'floor' },
  ]
  return resourceClient.getResources({ limit: 0, sortBy: 'name', filters }).map(({ size }) => size)
}

/** Whether people can book a room or a desk in a building, now or later. */
export const hasReservableWorkspaces = (locationId: string): Task<boolean> =>
  availabilityClient
    .getReservableResourcesPost({
      locationId,
      types: getResourceTypeFilters().split(','),
      startAt: new Date().toISOString(),
      limit: 1,
    })
    .map(({ items }) => items.length > 0)

async function findBuilding(locationId: string): Promise<HomeBuilding | undefined> {
  const location = await networkService.getNetwork(locationId)
  if (!location) return undefined
  if (location.type !== RAZEnums.NetworkType.Building) return { location, isBuilding: false }

  const filters = [
    { key: 'locationid', value: locationId },
    { key: 'includesourceobject', value: true },
    { key: 'includeHealthInfo', value: true },
  ]
  const mine = (await resourceClient.getMyBuildings({ limit: 1, filters })).items[0]
  // People may work in a building that isn't open to them for booking.
  const building = mine ?? (await resourceClient.getResource(locationId, { filters }))
  return {
    location,
    isBuilding: true,
    ...(building && { building }),
    hasReservableWorkspaces: (mine?.reservableResourceCount ?? 0) > 0,
    isReservable: building?.isReservable,
  }
}
