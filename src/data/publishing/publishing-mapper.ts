import { razMapper } from '~/data/channels/raz-mapper'
import { deviceMapper } from '~/data/devices/device-mapper'
import { networkMapper } from '~/data/locations/network-mapper'
import { userMapper } from '~/data/users/user-mapper'
import { escapeHtml } from '~/platform/texts/markup'
import type {
  AppPublishingTarget,
  AppPublishingTargetApp,
  AppPublishingTargetMessage,
  MAITarget,
  ServerAppPublishingTarget,
  ServerAppPublishingTargetApp,
} from './app-publishing'
import type { PublishingSource, ServerPublishingSource } from './publishing-source'
import type { PublishingTarget, ServerPublishingTarget } from './publishing-target'
import type { ServerWebPublishingStatus, WebPublishingConfig, WebPublishingStatus } from './web-publishing'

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

  mapAppPublishingTarget: ({
    appName = '',
    configuration = null,
    ...target
  }: ServerAppPublishingTarget): AppPublishingTarget => ({
    ...target,
    appDisplayName: target.appDisplayName || appName,
    configuration,
  }),
  mapAppPublishingTargetApp: (sent: ServerAppPublishingTargetApp): AppPublishingTargetApp => ({
    id: sent.id,
    accountName: sent.appAccountName || (sent.name ?? ''),
    displayName: sent.appDisplayName ?? '',
    type: sent.type,
  }),
  mapMAITarget: (sent: MAITarget): MAITarget => ({ ...sent }),
  mapAppPublishingTargetMessage: (sent: AppPublishingTargetMessage): AppPublishingTargetMessage => ({ ...sent }),

  mapWebPublishing: ({ isEnabled }: { isEnabled?: boolean | null }): WebPublishingConfig => ({
    enabled: isEnabled === true,
  }),
  mapWebPublishingStatus: (sent: ServerWebPublishingStatus): WebPublishingStatus => ({
    ...sent,
    embedUrl: sent.publishedUrl ? embed(sent.publishedUrl) : '',
  }),
}

const embed = (url: string) =>
  `<iframe src="${escapeHtml(url)}" frameborder="0" width="960" height="540" allowfullscreen="true"></iframe>`

function typeOf(
  publishMode: string | undefined,
  sources: PublishingTarget['publishingSources'],
): PublishingTarget['publishingType'] {
  if (publishMode === 'Single') return 'admin-assigned'
  const isByGroups = sources.length > 0 && sources.every(({ sourceType }) => sourceType !== 'Channel')
  return isByGroups ? 'cg-inherited' : 'direct-assigned'
}
