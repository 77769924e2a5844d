import { DTOType } from '~/platform/enums/dto-type'
import { imagePreview } from '~/platform/requests/media-addresses'
import type { Channel, ChannelGroup, ServerChannel, ServerChannelGroup } from './channel'

/** Makes the console's records of what the server sends. */
export const razMapper = {
  mapChannel: (sent: ServerChannel): Channel => ({
    ...sent,
    name: sent.name ?? '',
    _dtoType: DTOType.Channel.Channel,
    channelGroups: sent.channelGroups ?? [],
    publishTo: sent.publishTo ?? [],
    origin: sent.origin ?? null,
  }),

  mapChannelGroup: (sent: ServerChannelGroup): ChannelGroup => ({
    ...sent,
    name: sent.name ?? '',
    _dtoType: DTOType.Channel.ChannelGroup,
    backgroundURL: imagePreview(sent.customBackgroundResourceId) ?? sent.backgroundURL,
    channels: (sent.channels ?? []).map(razMapper.mapChannel),
    publishTo: sent.publishTo ?? [],
  }),
}
