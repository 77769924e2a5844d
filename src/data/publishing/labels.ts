import { RAZEnums } from '~/platform/enums/raz-enums'

const { ResourceType } = RAZEnums

/** The style of a tag that stands for a user, a device or whatever else was chosen. Takes the kind's name or number. */
export const resourceTagType = (type: string | number | null | undefined): string => tagStyles[type ?? ''] ?? 'tag'

const tagStyles: Readonly<Record<string | number, string>> = {
  User: 'user',
  UserGroup: 'user-group',
  Device: 'device',
  DeviceGroup: 'device-group',
  Network: 'network',
  UserLocation: 'network',
  Channel: 'channel',
  ChannelGroup: 'channel-group',
  Audience: 'audience',
  [ResourceType.User]: 'user',
  [ResourceType.UserGroup]: 'user-group',
  [ResourceType.Device]: 'device',
  [ResourceType.DeviceGroup]: 'device-group',
  [ResourceType.Network]: 'network',
  [ResourceType.UserLocation]: 'network',
  [ResourceType.Channel]: 'channel',
  [ResourceType.ChannelGroup]: 'channel-group',
  [ResourceType.Audience]: 'audience',
}
