import type { Resource } from '~/data/reservations/places/resource'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { DTOType } from '~/platform/enums/dto-type'
import { RAZEnums } from '~/platform/enums/raz-enums'

const { Building, Floor, Zone } = RAZEnums.NetworkType

export const blankPlace: Resource = {
  _dtoType: DTOType.Reservation.Resource,
  id: '',
  name: '',
  type: '',
  facilities: [],
}

/** A room that can be booked as its surroundings say. It has no location yet, unless somebody works in a building. */
export function createNewPlace(location: ChosenNetwork = {}): Resource {
  const isInBuilding = [Building, Floor, Zone].some((type) => type === location.type)
  const { id, name, networkId = id, networkName = name, floorId, floorName } = isInBuilding ? location : {}
  return {
    ...blankPlace,
    type: 'Room',
    subType: 'Room',
    status: 'Inherit',
    isReservable: true,
    networkId,
    networkName,
    floorId,
    floorName,
    officeHourConfiguration: { type: 'Inherit', startTime: '09:00:00', endTime: '17:00:00' },
    defaultSensitivity: 'Inherit',
    qrCodeSettings: 'Inherit',
    qrCodeResourcesSettings: 'Inherit',
  }
}
