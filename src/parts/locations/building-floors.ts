import type { Floor } from '~/data/maps/floor'
import { mapApiService } from '~/data/maps/map-api-service'
import type { Zone } from '~/data/maps/zone'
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

/** Rights in a building hold for all that lies in it; types that can't be chosen are about locations only. */
export function arrangeFloors(
  { floors, zones }: BuildingFloors,
  { id: networkId, name: networkName }: NetworkNode,
  options: NetworkTreeOptions,
): NetworkNode[] {
  const { findExclusion, findMissingRight } = createCheck(options)
  const missingRight = findMissingRight(networkId)
  const lock = (disabledTooltip: string | undefined) => ({ disabled: disabledTooltip !== undefined, disabledTooltip })

  const nodes = floors.map(({ id: floorId, name: floorName }): NetworkNode => {
    const place = { networkId, networkName, floorId, floorName }
    const zonesHere = zones.filter((zone) => zone.floorId === floorId)
    const subNetworks = zonesHere.map(({ id, name }) => ({
      ...place,
      ...lock(missingRight),
      id,
      name,
      type: 'Zone',
      parentId: floorId,
      zoneId: id,
      zoneName: name,
      subNetworks: [],
    }))
    const node = { ...place, id: floorId, name: floorName, type: 'Floor', parentId: networkId, subNetworks }
    return { ...node, ...lock(findExclusion({ id: floorId }) ?? missingRight) }
  })
  return options.prune ? nodes.filter(({ disabled }) => !disabled) : nodes
}
