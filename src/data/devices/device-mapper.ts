import { DTOType } from '~/platform/enums/dto-type'
import type { Device, DeviceGroup, ServerDevice, ServerDeviceGroup } from './device'

/** Makes the console's records of what the server sends. */
export const deviceMapper = {
  mapDevice: (sent: ServerDevice): Device => ({ ...sent, _dtoType: DTOType.Network.Device }),
  mapDeviceGroup: (sent: ServerDeviceGroup): DeviceGroup => ({ ...sent, _dtoType: DTOType.Network.DeviceGroup }),
}
