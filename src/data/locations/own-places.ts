import { permissionHelper } from '~/platform/permissions/permission-helper'
import { networkService } from './network-service'
import type { Network } from './network'

/**
 * What belongs to places, such as home pages and apps, is changed by whoever administers them or all their channels, or does
 * so above them: rights hold for all below.
 */
export const mayChangeFor = (placeIds: readonly string[]): boolean =>
  placeIds.every((id) => permissionHelper.isNetworkAdmin(id) || permissionHelper.isChannelManagerAdmin(id))

/** The highest place for which the signed-in person may change something: "Everybody at Pellandry". */
export async function findHighestPlace(): Promise<{ id: string; name: string }> {
  const { rootNetworkId, rootNetworkName, networkId, networkName } = permissionHelper.getCurrentUser()
  const top = rootNetworkId ? String(rootNetworkId) : ''
  if (top && mayChangeFor([top])) return { id: top, name: rootNetworkName ?? '' }
  const { items } = await networkService.getNetworks({ maxResults: -1, sortBy: 'name' })
  const { id = String(networkId ?? ''), name = networkName ?? '' } = findHighestIn(items) ?? {}
  return { id, name }
}

function findHighestIn(places: readonly Network[]): Network | undefined {
  const highest = places.find(({ id }) => mayChangeFor([id]))
  if (highest || places.length === 0) return highest
  return findHighestIn(places.flatMap(({ subNetworks }) => subNetworks))
}
