import { DTOType } from '~/platform/enums/dto-type'
import type { Network, ServerNetwork } from './network'

/** Makes the console's records of what the server sends. Nothing, and a record without fields, gives null. */
export const networkMapper = { mapNetwork }

/** Exported locations are written in this order. */
function mapNetwork(sent: ServerNetwork): Network
function mapNetwork(sent: ServerNetwork | Record<string, never> | null | undefined): Network | null
function mapNetwork(sent: ServerNetwork | Record<string, never> | null | undefined): Network | null {
  if (!isNetwork(sent)) return null
  const { parent } = sent
  return {
    id: sent.id,
    name: sent.name,
    parentId: parent ? parent.id : sent.parentId,
    parent: parent ? { id: parent.id, name: parent.name } : null,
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
    subNetworks: (sent.networks ?? []).map((one) => mapNetwork(one)).filter((one) => one !== null),
  }
}

const isNetwork = (sent: object | null | undefined): sent is ServerNetwork => Object.keys(sent ?? {}).length > 0
