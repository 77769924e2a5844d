import { razMapper } from '~/data/channels/raz-mapper'
import type {
  ActiveBroadcast,
  BroadcastContent,
  BroadcastFullItem,
  ServerActiveBroadcast,
  ServerBroadcastContent,
  ServerBroadcastFullItem,
} from './broadcast'

export const broadcastMapper = {
  mapActiveBroadcast: ({ content, ...sent }: ServerActiveBroadcast): ActiveBroadcast => ({
    ...sent,
    content: content ? mapBroadcastContent(content) : null,
  }),

  mapBroadcastFullItem: ({ content, ...sent }: ServerBroadcastFullItem): BroadcastFullItem => ({
    ...sent,
    content: content ? mapBroadcastContent(content) : null,
  }),
}

function mapBroadcastContent({ mediaContentItems, channel, ...sent }: ServerBroadcastContent): BroadcastContent {
  return {
    ...sent,
    media: sent.media ?? mediaContentItems,
    ...(channel && { channel: razMapper.mapChannel(channel) }),
  }
}
