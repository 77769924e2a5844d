import type { Resource } from '~/data/reservations/resource'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { DTOType } from '~/platform/enums/dto-type'
import { sessionService } from '~/platform/session/session-service'

export const blankPlace: Resource = {
  _dtoType: DTOType.Reservation.Resource,
  id: '',
  name: '',
  type: '',
  facilities: [],
}

/** A room that can be booked as its surroundings say. */
export function createNewPlace(location: ChosenNetwork | undefined): Resource {
  const { currentNetworkId, currentNetworkName } = sessionService.getUserSession()
  const { id, name, networkId = id, networkName = name, floorId, floorName } = location ?? {}
  return {
    ...blankPlace,
    type: 'Room',
    subType: 'Room',
    status: 'Inherit',
    isReservable: true,
    networkId: networkId ?? (currentNetworkId ? String(currentNetworkId) : undefined),
    networkName: networkId ? networkName : currentNetworkName,
    floorId,
    floorName,
    officeHourConfiguration: { type: 'Inherit', startTime: '09:00:00', endTime: '17:00:00' },
    defaultSensitivity: 'Inherit',
    qrCodeSettings: 'Inherit',
    qrCodeResourcesSettings: 'Inherit',
  }
}
