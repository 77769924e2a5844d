import type { Floor } from '~/data/maps/floor'
import { mapApiService } from '~/data/maps/map-api-service'
import type { Zone } from '~/data/maps/zone'
import { resourceAdministrationClient } from '~/data/reservations/places/resource-administration-client'
import { largestPage } from '~/platform/requests/criteria'
import { serviceUtils } from '~/platform/requests/service-utils'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { type NetworkNode, type NetworkTreeOptions, createCheck } from './arrange-networks'

/** What lies in a building. */
export interface BuildingFloors {
  floors: readonly Floor[]
  zones: readonly Zone[]
}

/** Rejects without floors. Zones that don't come are missing, and people hear of it. */
export async function readBuildingFloors(
  buildingId: string,
  { includeZones }: NetworkTreeOptions,
): Promise<BuildingFloors> {
  const filters = [{ key: 'buildingid', value: buildingId }]
  const readZones = async () => {
    try {
      return (await serviceUtils.getAllItemsPaged(mapApiService.getZones, { limit: 100, sortBy: 'name', filters }))
        .items
    } catch {
      notificationHelper.showError(t('LOCATIONS.ERRORS.ZONES', 'Error getting zones for the building'))
      return []
    }
  }
  const zones = includeZones ? readZones() : []
  try {
    const { items } = await mapApiService.getFloors({ start: 0, limit: 100, sortBy: 'floornumber', filters })
    return { floors: items, zones: await zones }
  } catch (failure) {
    notificationHelper.showError(t('LOCATIONS.ERRORS.FLOORS', 'Error getting floors for the building'))
    throw failure
  }
}

/**
 * Rights in a building hold for all that lies in it; types that can't be chosen are about locations only. `closed` has the
 * ids of floors and zones that the signed-in person may not manage.
 */
export function arrangeFloors(
  { floors, zones }: BuildingFloors,
  { id: networkId, name: networkName }: NetworkNode,
  options: NetworkTreeOptions,
  closed: ReadonlySet<string> = new Set(),
): NetworkNode[] {
  const { findExclusion, findMissingRight } = createCheck(options)
  const missingRight = findMissingRight(networkId)
  const findLock = (id: string) =>
    closed.has(id) ? t('LOCATIONS.LABELS.NOT_ALLOWED', 'This resource is not allowed') : missingRight
  const lock = (disabledTooltip: string | undefined) => ({ disabled: disabledTooltip !== undefined, disabledTooltip })

  const nodes = floors.map(({ id: floorId, name: floorName }): NetworkNode => {
    const place = { networkId, networkName, floorId, floorName }
    const zonesHere = zones.filter((zone) => zone.floorId === floorId)
    const subNetworks = zonesHere.map(({ id, name }) => ({
      ...place,
      ...lock(findLock(id)),
      id,
      name,
      type: 'Zone',
      parentId: floorId,
      zoneId: id,
      zoneName: name,
      subNetworks: [],
    }))
    const node = { ...place, id: floorId, name: floorName, type: 'Floor', parentId: networkId, subNetworks }
    return { ...node, ...lock(findExclusion({ id: floorId }) ?? findLock(floorId)) }
  })
  return options.prune ? nodes.filter(({ disabled }) => !disabled) : nodes
}

/** The ids of the places that the signed-in person may not manage. */
export async function readClosedPlaces(): Promise<ReadonlySet<string>> {
  const read = resourceAdministrationClient.getMyResourceManagementPermission
  const { items } = await serviceUtils.getAllItemsPaged(read, { maxResults: largestPage })
  return new Set(
    items.flatMap(({ resourceId, isManagementAllowed }) => (isManagementAllowed === false ? resourceId : [])),
  )
}
