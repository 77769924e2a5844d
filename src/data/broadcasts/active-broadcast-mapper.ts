import { razMapper } from '~/data/channels/raz-mapper'
import type { ActiveBroadcast, BroadcastContent, ServerActiveBroadcast, ServerBroadcastContent } from './broadcast'

export const mapActiveBroadcast = ({ content, ...sent }: ServerActiveBroadcast): ActiveBroadcast => ({
  ...sent,
  content: content ? mapBroadcastContent(content) : null,
})

export function mapBroadcastContent({ mediaContentItems, channel, ...sent }: ServerBroadcastContent): BroadcastContent {
  return {
    ...sent,
    media: sent.media ?? mediaContentItems,
    ...(channel && { channel: razMapper.mapChannel(channel) }),
  }
}
