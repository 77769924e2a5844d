import { razMapper } from '~/data/channels/raz-mapper'
import type { PublishingSource, ServerPublishingSource } from './publishing-source'

/** Makes the console's records of what the server sends. */
export const publishingMapper = {
  mapSource: ({ channel, channelGroup, memberOf = [], ...source }: ServerPublishingSource): PublishingSource => ({
    ...source,
    channel: channel ? razMapper.mapChannel(channel) : null,
    channelGroup: channelGroup ? razMapper.mapChannelGroup(channelGroup) : null,
    memberOf,
  }),
}
