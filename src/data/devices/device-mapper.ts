import { DTOType } from '~/platform/enums/dto-type'
import { mapItems } from '~/platform/requests/list-page'
import type { Device, DeviceGroup, ServerDevice, ServerDeviceGroup } from './device'
import type {
  DeviceLocationStatus,
  DeviceStatusItem,
  ServerDeviceLocationStatus,
  ServerDeviceStatusItem,
  ServerStatusCounts,
  StatusCounts,
} from './device-status'

/** Makes the console's records of what the server sends. Lists sort and search by names, so nothing is without one. */
export const deviceMapper = {
  mapDevice: (sent: ServerDevice): Device => ({
    ...sent,
    name: sent.name ?? '',
    deviceType: sent.deviceType ?? sent.type ?? '',
    _dtoType: DTOType.Network.Device,
  }),

  mapDeviceGroup: ({ network, deviceGroups, devices, ...sent }: ServerDeviceGroup): DeviceGroup => ({
    ...sent,
    name: sent.name ?? '',
    ...(network && { networkId: network.id, networkName: network.name }),
    _dtoType: DTOType.Network.DeviceGroup,
    deviceGroups: mapItems(deviceGroups, deviceMapper.mapDeviceGroup),
    devices: mapItems(devices, deviceMapper.mapDevice),
  }),

  mapDeviceLocation: ({ statuses, ...sent }: ServerDeviceLocationStatus): DeviceLocationStatus => ({
    ...sent,
    statuses: deviceMapper.mapStatusCounts(statuses),
  }),
  mapStatusCounts: (sent: ServerStatusCounts | null | undefined): StatusCounts => ({
    online: sent?.online || 0,
    offline: sent?.offline || 0,
    lostCommunication: sent?.lostCommunication || 0,
    failed: sent?.failed || 0,
  }),

  mapDeviceStatus: ({ statusTimestamp, ...sent }: ServerDeviceStatusItem): DeviceStatusItem => ({
    ...sent,
    updatedDate: statusTimestamp,
  }),
}
