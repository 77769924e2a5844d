import type { ServerChannel } from '~/data/channels/channel'
import { serviceSegments } from '~/platform/requests/service-segments'
import { collection } from '../core/collection'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import type { Channel } from '../organisation/channels'

const channels = collection('channels', { show: showChannel, search: ['name', 'caption'] })

export const service = defineService(serviceSegments.channelDirectory, { collections: { '/': channels } })

export function showChannel(
  { id, name, caption, type, networkId, publishTo, createdAt, updatedAt }: Channel,
  { me, data }: Call,
): ServerChannel {
  const permission = ['rwd', 'rw', 'r'].find((letters) => hasRight(me, `channels.channel.${id}.${letters}`))
  const channelGroups = data.channelGroups
    .all()
    .filter(({ channelIds }) => channelIds.includes(id))
    .map((group) => ({ id: group.id, name: group.name }))
  return {
    id,
    name,
    caption,
    type,
    networkId,
    publishTo,
    channelGroups,
    permission,
    createdAt,
    updatedAt,
    origin: null,
  }
}
