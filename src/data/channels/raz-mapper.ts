import { DTOType } from '~/platform/enums/dto-type'
import { withoutNulls } from '~/platform/records'
import { imagePreview } from '~/platform/requests/media-addresses'
import type { Channel, ChannelGroup, ServerChannel, ServerChannelGroup } from './channel'

/** Makes the console's records of what the server sends. */
export const razMapper = {
  mapChannel(sent: ServerChannel): Channel {
    const channel = withoutNulls(sent)
    return {
      ...channel,
      name: channel.name ?? '',
      _dtoType: DTOType.Channel.Channel,
      channelGroups: channel.channelGroups ?? [],
      publishTo: channel.publishTo ?? [],
      origin: channel.origin ?? null,
    }
  },

  mapChannelGroup(sent: ServerChannelGroup): ChannelGroup {
    const group = withoutNulls(sent)
    return {
      ...group,
      name: group.name ?? '',
      _dtoType: DTOType.Channel.ChannelGroup,
      backgroundURL: imagePreview(group.customBackgroundResourceId) ?? group.backgroundURL,
      channels: (group.channels ?? []).map(razMapper.mapChannel),
      publishTo: group.publishTo ?? [],
    }
  },
}
