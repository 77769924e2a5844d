import { deviceMapper } from '~/data/devices/device-mapper'
import { DTOType } from '~/platform/enums/dto-type'
import { RAZEnums, type ResourceType } from '~/platform/enums/raz-enums'
import { mapItems } from '~/platform/requests/list-page'
import type { DeviceDirectoryItem, ServerDeviceDirectoryItem } from './device-directory'
import type { Network, ServerNetwork } from './network'
import type { NetworkProperties, ServerNetworkProperty } from './network-properties'
import type { NetworkStatus, ServerNetworkStatus } from './network-totals'

/** Makes the console's records of what the server sends. Lists sort and search by names, so nothing is without one. */
export const networkMapper = {
  /** Exported locations are written in this order. */
  mapNetwork: (sent: ServerNetwork): Network => ({
    id: sent.id,
    name: sent.name ?? '',
    parentId: sent.parent ? sent.parent.id : sent.parentId,
    parent: sent.parent ? { id: sent.parent.id, name: sent.parent.name } : null,
    createdAt: sent.createdAt,
    configuration: sent.configuration,
    updatedAt: sent.updatedAt,
    deviceCount: sent.deviceCount || 0,
    singleChannelDeviceCount: sent.singleChannelDeviceCount || 0,
    multiChannelDeviceCount: sent.multiChannelDeviceCount || 0,
    subNetworkDeviceCount: sent.subNetworkDeviceCount || 0,
    subNetworkMultiChannelDeviceCount: sent.subNetworkMultiChannelDeviceCount || 0,
    subNetworkSingleChannelDeviceCount: sent.subNetworkSingleChannelDeviceCount || 0,
    deviceGroupCount: sent.deviceGroupCount || 0,
    subNetworkCount: sent.subNetworkCount || 0,
    defaultLanguageKey: sent.defaultLanguageKey || 'en',
    type: sent.type,
    _dtoType: DTOType.Network.Network,
    subNetworks: mapItems(sent.networks, networkMapper.mapNetwork),
  }),

  mapDeviceDirectory({ device, deviceGroup, network, ...sent }: ServerDeviceDirectoryItem): DeviceDirectoryItem {
    const resourceType = kinds[sent.type?.toLowerCase()]
    return {
      ...sent,
      name: sent.name ?? '',
      ...(resourceType && { resourceType }),
      ...(device && { device: deviceMapper.mapDevice(device) }),
      ...(deviceGroup && { deviceGroup: deviceMapper.mapDeviceGroup(deviceGroup) }),
      ...(network && { network: networkMapper.mapNetwork(network) }),
    }
  },

  mapNetworkStatus: ({ statuses, ...sent }: ServerNetworkStatus): NetworkStatus => ({
    ...sent,
    statuses: deviceMapper.mapStatusCounts(statuses),
  }),

  /** Of two properties with the same key the later one counts. */
  mapProperties: (sent: readonly ServerNetworkProperty[] | null | undefined): NetworkProperties =>
    Object.fromEntries(
      (sent ?? []).map(({ key, value, disabled, disable }) => [key, { value, enabled: !(disabled || disable) }]),
    ),
}

const kinds: Readonly<Record<string, ResourceType>> = {
  device: RAZEnums.ResourceType.Device,
  devicegroup: RAZEnums.ResourceType.DeviceGroup,
  network: RAZEnums.ResourceType.Network,
}
