import { DTOType } from '~/platform/enums/dto-type'
import type { ChannelType } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import type { Channel, ChannelGroup, ServerChannel, ServerChannelGroup } from './channel'
import { readChannelType } from './labels'

/** Makes the console's records of what the server sends. */
export const razMapper = {
  /** Some servers write its type as a number. */
  mapChannel: (sent: Omit<ServerChannel, 'type'> & { type: ChannelType | number }): Channel => ({
    ...sent,
    name: sent.name ?? '',
    type: readChannelType(sent.type) as ChannelType,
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
