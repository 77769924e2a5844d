import type { ServerChannel } from '~/data/channels/channel'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isOfSameAccount } from '../core/accounts'
import { collection } from '../core/collection'
import { pageOf, type Choice } from '../core/lists'
import { pictureOf } from '../core/pictures'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import type { Channel } from './channel'
import type { Feed } from '../feeds/feed'
import { mayPostIn, mayRead } from '../feeds/feeds'

const { Account, Network, User, UserGroup } = RAZEnums.ResourceType
const people: readonly number[] = [Account, Network, User, UserGroup]

const choice: Choice<ServerChannel> = {
  search: ['name', 'caption'],
  filters: {
    // "rw" is also a right of those who may remove things.
    permissions: ({ permission = '' }, [wanted = '']) => permission.includes(wanted),
    // Clients ask whether it reaches any people at all. Topics and communities do.
    publishTo: ({ type, publishTo = [] }) =>
      type === 'Topic' || type === 'Community' || publishTo.some(({ targetType }) => people.includes(targetType)),
  },
}

const channels = collection('channels', { ...choice, show: showChannel })

export const service = defineService({
  collections: { '/': channels },
  operations: {
    /** Topics and communities are channels too, though few screens ask for them. */
    'GET /': (call) => {
      const { data, me } = call
      const isHere = (one: Channel | Feed) => isOfSameAccount(one, me) && mayRead(one, call)
      const all = [
        ...data.channels
          .all()
          .filter(isHere)
          .map((channel) => showChannel(channel, call)),
        ...data.feeds
          .all()
          .filter(isHere)
          .map((feed) => showFeed(feed, call)),
      ]
      return pageOf(all, call, choice)
    },
  },
})

export function showChannel(channel: Channel, call: Call): ServerChannel {
  const { id, name, caption, type, networkId, publishTo, createdAt, updatedAt } = channel
  const { me, data } = call
  const permission = ['rwd', 'rw', 'r'].find((letters) => hasRight(me, `channels.channel.${id}.${letters}`))
  const channelGroups = data.channelGroups
    .all()
    .filter(({ channelIds }) => channelIds.includes(id))
    .map((group) => ({ id: group.id, name: group.name }))
  return {
    id,
    name,
    caption,
    thumbnailURL: pictureOf(channel, call)?.url,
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

function showFeed(feed: Feed, call: Call): ServerChannel {
  const { id, name, description: caption, subType: type, createdAt, updatedAt } = feed
  return { id, name, caption, type, permission: mayPostIn(feed, call) ? 'rw' : 'r', createdAt, updatedAt, origin: null }
}
