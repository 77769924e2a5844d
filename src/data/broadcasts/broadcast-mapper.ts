import { razMapper } from '~/data/channels/raz-mapper'
import { withoutNulls } from '~/platform/records'
import type { ActiveBroadcast, BroadcastContent, ServerActiveBroadcast, ServerBroadcastContent } from './broadcast'

export const broadcastMapper = {
  mapActiveBroadcast(sent: ServerActiveBroadcast): ActiveBroadcast {
    const { content, ...broadcast } = withoutNulls(sent)
    return { ...broadcast, content: content ? mapBroadcastContent(content) : null }
  },
}

function mapBroadcastContent({ mediaContentItems, channel, ...sent }: ServerBroadcastContent): BroadcastContent {
  return {
    ...sent,
    media: sent.media ?? mediaContentItems,
    ...(channel && { channel: razMapper.mapChannel(channel) }),
  }
}
