import { razMapper } from '~/data/channels/raz-mapper'
import { deviceMapper } from '~/data/devices/device-mapper'
import { networkMapper } from '~/data/locations/network-mapper'
import { userMapper } from '~/data/users/user-mapper'
import type { PublishingSource, ServerPublishingSource } from './publishing-source'
import type { PublishingTarget, ServerPublishingTarget } from './publishing-target'

/** Makes the console's records of what the server sends. */
export const publishingMapper = {
  mapSource: ({ channel, channelGroup, memberOf = [], ...source }: ServerPublishingSource): PublishingSource => ({
    ...source,
    channel: channel ? razMapper.mapChannel(channel) : null,
    channelGroup: channelGroup ? razMapper.mapChannelGroup(channelGroup) : null,
    memberOf,
  }),

  mapTarget({ device, deviceGroup, user, userGroup, network, ...sent }: ServerPublishingTarget): PublishingTarget {
    const publishingSources = sent.publishingSources ?? []
    return {
      ...sent,
      name: sent.name || (network?.name ?? ''),
      publishingType: typeOf(sent.publishMode, publishingSources),
      publishingSources,
      ...(device && { device: deviceMapper.mapDevice(device) }),
      ...(deviceGroup && !device && { deviceGroup: deviceMapper.mapDeviceGroup(deviceGroup) }),
      ...(user && { user: userMapper.mapUser(user) }),
      ...(userGroup && { userGroup: userMapper.mapUserGroup(userGroup) }),
      ...(network && { network: networkMapper.mapNetwork(network) }),
    }
  },
}

function typeOf(
  publishMode: string | undefined,
  sources: PublishingTarget['publishingSources'],
): PublishingTarget['publishingType'] {
  if (publishMode === 'Single') return 'admin-assigned'
  const isByGroups = sources.length > 0 && sources.every(({ sourceType }) => sourceType !== 'Channel')
  return isByGroups ? 'cg-inherited' : 'direct-assigned'
}
