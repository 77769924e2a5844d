import type { User } from '~/data/users/user'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { emptyGuid, isEmpty } from '~/platform/guids'

export type Home = Pick<User, 'homeNetworkId' | 'homeNetworkName' | 'homeLocation'>

/** Where somebody is at home from now on. Floors and zones lie in a location. */
export function toHome({ type, id, name, networkId, networkName, ...spot }: ChosenNetwork): Home {
  if (type !== 'Floor' && type !== 'Zone') return { homeNetworkId: id, homeNetworkName: name, homeLocation: noSpot() }
  const { floorId = emptyGuid(), floorName, zoneId = emptyGuid(), zoneName } = spot
  return {
    homeNetworkId: networkId,
    homeNetworkName: networkName,
    homeLocation: type === 'Zone' ? { floorId, floorName, zoneId, zoneName } : { ...noSpot(), floorId, floorName },
  }
}

const noSpot = () => ({ floorId: emptyGuid(), zoneId: emptyGuid() })

/** What the field shows for somebody's home: many buildings have a "Floor 1". */
export function toPlace({ homeNetworkId: networkId, homeNetworkName: networkName, homeLocation }: Home): ChosenNetwork {
  const { floorId, floorName, zoneId, zoneName } = homeLocation ?? {}
  const nameIn = (...names: (string | undefined)[]) => names.filter(Boolean).join(', ')
  const floor = { networkId, networkName, floorId, floorName }
  if (!isEmpty(zoneId)) {
    return { ...floor, type: 'Zone', id: zoneId, name: nameIn(networkName, floorName, zoneName), zoneId, zoneName }
  }
  if (!isEmpty(floorId)) return { ...floor, type: 'Floor', id: floorId, name: nameIn(networkName, floorName) }
  return { networkId, networkName, id: networkId, name: networkName }
}

/** Somebody's home as the server takes it. */
export const writeHome = ({ homeNetworkId, homeLocation }: Home) => ({
  homeNetworkId,
  homeLocation: { floorId: homeLocation?.floorId || emptyGuid(), zoneId: homeLocation?.zoneId || emptyGuid() },
})
