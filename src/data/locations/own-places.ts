import { permissionHelper } from '~/platform/permissions/permission-helper'
import { networkService } from './network-service'
import type { Network } from './network'

/**
 * What belongs to places, such as home pages and apps, is changed by whoever administers them or all their channels, or does
 * so above them: rights hold for all below.
 */
export const mayChangeFor = (placeIds: readonly string[]): boolean =>
  placeIds.every((id) => permissionHelper.isNetworkAdmin(id) || permissionHelper.isChannelManagerAdmin(id))

export interface OwnPlace {
  id: string
  name: string
}

/**
 * The highest places for which the signed-in person may change something: "Everybody at Pellandry", or "at Harbour House and
 * Mill Yard".
 */
export async function findHighestPlaces(): Promise<OwnPlace[]> {
  const { rootNetworkId, rootNetworkName, networkId, networkName } = permissionHelper.getCurrentUser()
  const top = rootNetworkId ? String(rootNetworkId) : ''
  if (top && mayChangeFor([top])) return [{ id: top, name: rootNetworkName ?? '' }]
  const { items } = await networkService.getNetworks({ maxResults: -1, sortBy: 'name' })
  const highest = findHighestIn(items)
  return highest.length > 0 ? highest : [{ id: String(networkId ?? ''), name: networkName ?? '' }]
}

function findHighestIn(places: readonly Network[]): Network[] {
  if (places.length === 0) return []
  const isHighest = ({ id }: Network) => mayChangeFor([id])
  const below = places.flatMap((place) => (isHighest(place) ? [] : place.subNetworks))
  return [...places.filter(isHighest), ...findHighestIn(below)]
}
