import type { User } from '~/data/users/user'
import type { ChosenNetwork } from '~/parts/locations/network-tree-store'
import { emptyGuid, isEmpty } from '~/platform/guids'

/** A location, or a floor or zone together with its location, as the field for locations has it. */
export interface ChosenPlace extends ChosenNetwork {
  networkId?: string
  networkName?: string
  floorId?: string
  floorName?: string
  zoneId?: string
  zoneName?: string
}

export type Home = Pick<User, 'homeNetworkId' | 'homeNetworkName' | 'homeLocation'>

/** Where somebody is at home from now on. Floors and zones lie in a location. */
export function toHome({ type, id, name, ...place }: ChosenPlace): Home {
  const isInside = type === 'Floor' || type === 'Zone'
  const { floorId, floorName, zoneId, zoneName } = place
  return {
    homeNetworkId: isInside ? place.networkId : id,
    homeNetworkName: isInside ? place.networkName : name,
    homeLocation: { floorId: floorId || emptyGuid(), floorName, zoneId: zoneId || emptyGuid(), zoneName },
  }
}

/** What the field shows for somebody's home. */
export function toPlace({ homeNetworkId: networkId, homeNetworkName: networkName, homeLocation }: Home): ChosenPlace {
  const { floorId, floorName, zoneId, zoneName } = homeLocation ?? {}
  const location = { networkId, networkName }
  const floor = { ...location, floorId, floorName }
  if (!isEmpty(zoneId)) return { ...floor, type: 'Zone', id: zoneId, name: zoneName ?? networkName, zoneId, zoneName }
  if (!isEmpty(floorId)) return { ...floor, type: 'Floor', id: floorId, name: floorName ?? networkName }
  return { ...location, id: networkId, name: networkName }
}

/** Somebody's home as the server takes it. */
export const writeHome = ({ homeNetworkId, homeLocation }: Home) => ({
  homeNetworkId,
  homeLocation: { floorId: homeLocation?.floorId || emptyGuid(), zoneId: homeLocation?.zoneId || emptyGuid() },
})
