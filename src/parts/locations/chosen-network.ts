import { mapApiService } from '~/data/maps/map-api-service'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { DTOType } from '~/platform/enums/dto-type'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { NetworkNode } from './arrange-networks'

/** A chosen location, floor or zone, as the host keeps it. Where floors can't be chosen, `id` and `name` say it all. */
export interface ChosenNetwork {
  id?: string
  name?: string
  /** "Floor" or "Zone", or the type of a location. */
  type?: string
  /** The location itself, or the building of a floor or zone. */
  networkId?: string
  networkName?: string
  /** The floor itself, or that of a zone. */
  floorId?: string
  floorName?: string
  zoneId?: string
  zoneName?: string
  _dtoType?: string
}

/** All fields are there, so that a new choice leaves nothing of an earlier one in a record. */
export function chooseNode(node: NetworkNode): ChosenNetwork {
  const { id, name, type, networkId = id, networkName = name, floorId, floorName, zoneId, zoneName } = node
  const _dtoType = zoneId ? DTOType.Map.Zone : floorId ? DTOType.Map.Floor : DTOType.Network.Network
  return { id, name, type, networkId, networkName, floorId, floorName, zoneId, zoneName, _dtoType }
}

const { Floor, Zone } = RAZEnums.NetworkType

/** Whether it is a floor or a zone. */
export const isInBuilding = (chosen: ChosenNetwork | undefined): chosen is ChosenNetwork & { id: string } =>
  Boolean(chosen?.id) && (chosen?.type === Floor || chosen?.type === Zone)

/** Where a floor or a zone lies, and what it is called. Nothing for one that is gone. */
export async function findPlaceOf({ id, type }: ChosenNetwork & { id: string }): Promise<ChosenNetwork | undefined> {
  if (type === Floor) {
    const floor = await mapApiService.getFloor(id)
    return floor ? { name: floor.name, networkId: floor.buildingId, floorId: id, floorName: floor.name } : undefined
  }
  const zone = await resourceClient.getResource(id)
  if (!zone) return undefined
  const { name, networkId, networkName, floorId, floorName } = zone
  return { name, networkId, networkName, floorId, floorName, zoneId: id, zoneName: name }
}
