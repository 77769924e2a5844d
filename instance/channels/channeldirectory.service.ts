import type { ServerChannel, ServerChannelGroup } from '~/data/channels/channel'
import { isOfSameAccount } from '../core/accounts'
import { collection } from '../core/collection'
import { pageOf } from '../core/lists'
import { defineService, type Call } from '../core/service'
import { mayRead } from '../feeds/feeds'
import type { Channel } from './channel'
import type { Feed } from '../feeds/feed'
import { byPermission, channelChoice, showChannel, showChannelGroup, showFeed } from './channels'

const channels = collection('channels', { ...channelChoice, show: showChannel })
const groups = collection('channelGroups', { show: showChannelGroup, search: ['name'], filters: byPermission })

export const service = defineService({
  collections: { '/': channels, '/groups': groups },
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
      return pageOf(all, call, channelChoice)
    },
    'GET /users/:id/channels': (call) =>
      pageOf(channelsOf(call.data.people.get(call.params.id), call), call, channelChoice),
    'GET /usergroups/:id/channels': (call) =>
      pageOf(channelsOf(call.data.userGroups.get(call.params.id), call), call, channelChoice),
    'GET /users/:id/channelgroups': (call) => pageOf(groupsOf(call.data.people.get(call.params.id), call), call),
    'GET /usergroups/:id/channelgroups': (call) =>
      pageOf(groupsOf(call.data.userGroups.get(call.params.id), call), call),
  },
})

interface Holder {
  rights?: string[]
}

/** What somebody, or each member of a group, may do something with. Each record says what they may. */
const channelsOf = (holder: Holder, call: Call): ServerChannel[] =>
  call.data.channels
    .all()
    .filter((channel) => isOfSameAccount(channel, call.me))
    .map((channel) => showChannel(channel, asHolder(holder, call)))
    .filter(({ permission }) => permission)

const groupsOf = (holder: Holder, call: Call): ServerChannelGroup[] =>
  call.data.channelGroups
    .all()
    .filter((group) => isOfSameAccount(group, call.me))
    .map((group) => showChannelGroup(group, asHolder(holder, call)))
    .filter(({ permission }) => permission)

const asHolder = ({ rights = [] }: Holder, call: Call): Call => ({ ...call, me: { ...call.me, rights } })
