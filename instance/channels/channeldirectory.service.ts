import { randomUUID } from 'node:crypto'
import type { NewChannelGroup, ServerChannel, ServerChannelGroup } from '~/data/channels/channel'
import type { ServerPermission } from '~/data/users/permission'
import { isOfSameAccount } from '../core/accounts'
import { collection } from '../core/collection'
import { listOf, onlyPageOf, pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { newRecord, pick } from '../core/table'
import { receiveChunk } from '../core/uploads'
import { mayRead } from '../feeds/feeds'
import type { Feed } from '../feeds/feed'
import { asHolder } from '../people/holders'
import { showUser } from '../people/users'
import { addGroup, isGroupNameTaken, refuseChannelName } from './changes'
import type { Channel, ChannelGroup } from './channel'
import {
  asTargets,
  channelChoice,
  findAnyChannel,
  findGroup,
  groupChoice,
  showChannel,
  showChannelGroup,
  showFeedAsChannel,
} from './channels'
import { answerManifest } from './manifest'
import { forgetRights, insistOn, permissionsOf, replacePermissions } from './rights'

const channels = collection('channels', { ...channelChoice, show: showChannel })
const groups = collection('channelGroups', { ...groupChoice, show: showChannelGroup })

/** What people change of a group itself. */
const settable: (keyof ChannelGroup & string)[] = [
  'name',
  'caption',
  'networkId',
  'backgroundColor',
  'backgroundURL',
  'customBackgroundResourceId',
]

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
          .map((feed) => showFeedAsChannel(feed, call)),
      ]
      return pageOf(all, call, channelChoice)
    },
    /** Moves channels to other locations. */
    'PUT /': (call) => {
      const moves = call.body<{ channelId: string; networkId: string }[]>()
      const found = moves.map(({ channelId }) => findAnyChannel(channelId, call))
      found.forEach((channel) => insistOn('rwd', channel, call))
      moves.forEach(({ channelId, networkId }) => {
        call.data.channels.change(channelId, { networkId: call.data.locations.get(networkId).id })
      })
      return { result: true }
    },
    /** The answer is the picture's id, "_", and the file's name, in quotes. */
    'POST /icons': (call) =>
      receiveChunk(call, (picture) => {
        const { id } = call.data.channelIcons.add({ ...newRecord(), id: randomUUID(), picture })
        return `${id}_${picture.name}`
      }),

    'GET /:id/permissions': (call) => pageOfPermissions(findChannelOrSpace(call), call),
    'PUT /:id/permissions': (call) => savePermissions(findChannelOrSpace(call), call),
    'GET /:id/publishto': (call) => pageOf(findAnyChannel(call.params.id, call).publishTo, onlyPageOf(call)),
    'PUT /:id/publishto': (call) => {
      const channel = findAnyChannel(call.params.id, call)
      insistOn('rwd', channel, call)
      const { publishTo, publishingRule } = call.body<Pick<ServerChannel, 'publishTo' | 'publishingRule'>>()
      call.data.channels.change(channel.id, {
        publishTo: asTargets(publishTo),
        publishingRule,
        // The directory hears of it, too.
        listedTargets: undefined,
      })
      return { result: true }
    },

    'POST /groups': (call) => {
      const { name = '', networkId = '', ...sent } = pick(call.body<Partial<ChannelGroup>>(), settable)
      const { accountId, id: createdByUserId } = call.me
      const group = { ...newRecord(), ...sent, name, networkId, accountId, createdByUserId }
      return showChannelGroup(addGroup({ ...group, channelIds: [], publishTo: [] }, call), call)
    },
    /** True for a name that is free. */
    'GET /groups/validate': (call) => ({ result: !isGroupNameTaken(call.query.name ?? '', call) }),
    'PUT /groups/:id': (call) => {
      const group = groupToChange(call)
      const sent = pick(call.body<Partial<NewChannelGroup & ChannelGroup>>(), settable)
      refuseChannelName(sent.name ?? group.name)
      return showChannelGroup(call.data.channelGroups.change(group.id, sent), call)
    },
    'DELETE /groups/:id': (call) => {
      const group = groupToChange(call)
      forgetRights(group, call)
      call.data.channelGroups.remove(group.id)
      return { result: true }
    },
    'POST /groups/:id/copy': (call) => {
      const group = groupToChange(call)
      const names = ['', ' 2', ' 3', ' 4', ' 5'].map((end) => `Copy of ${group.name}${end}`)
      const name = names.find((one) => !isGroupNameTaken(one, call)) ?? `Copy of ${group.name} ${randomUUID()}`
      const copy = { ...group, ...newRecord(), name, publishTo: [], createdByUserId: call.me.id }
      return [showChannelGroup(addGroup(copy, call), call)]
    },
    'POST /groups/:id/export': (call) => answerManifest({ channelGroups: [{ id: call.params.id }] }, call),
    'GET /groups/:id/permissions': (call) => pageOfPermissions(findGroup(call.params.id, call), call),
    'PUT /groups/:id/permissions': (call) => savePermissions(findGroup(call.params.id, call), call),
    'GET /groups/:id/publishto': (call) => pageOf(findGroup(call.params.id, call).publishTo, onlyPageOf(call)),
    'PUT /groups/:id/publishto': (call) => {
      call.data.channelGroups.change(groupToChange(call).id, {
        publishTo: asTargets(call.body<ServerChannel['publishTo']>()),
      })
      return { result: true }
    },
    'PUT /groups/:id/channels/:channelIds': (call) => {
      const { id, channelIds } = groupToChange(call)
      const added = namedIn(call).map((channelId) => findAnyChannel(channelId, call).id)
      call.data.channelGroups.change(id, { channelIds: [...new Set([...channelIds, ...added])] })
      return { result: true }
    },
    'DELETE /groups/:id/channels/:channelIds': (call) => {
      const { id, channelIds } = groupToChange(call)
      const removed = namedIn(call)
      call.data.channelGroups.change(id, { channelIds: channelIds.filter((one) => !removed.includes(one)) })
      return { result: true }
    },

    'GET /users/:id/channels': (call) =>
      pageOf(channelsOf(asHolder('user', call.params.id, call)), call, channelChoice),
    'GET /usergroups/:id/channels': (call) =>
      pageOf(channelsOf(asHolder('usergroup', call.params.id, call)), call, channelChoice),
    'GET /users/:id/channelgroups': (call) => pageOf(groupsOf(asHolder('user', call.params.id, call)), call),
    'GET /usergroups/:id/channelgroups': (call) => pageOf(groupsOf(asHolder('usergroup', call.params.id, call)), call),
  },
})

/** No server takes an address of any length. */
function namedIn({ params }: Call<'/:channelIds'>): string[] {
  if (params.channelIds.length > 2000) throw new Refusal(400, 'The address is too long.')
  return listOf(params.channelIds)
}

function groupToChange(call: Call<'/:id'>): ChannelGroup {
  const group = findGroup(call.params.id, call)
  insistOn('rwd', group, call)
  return group
}

/** Who may do what with a topic is settled like that of a channel. */
const findChannelOrSpace = (call: Call<'/:id'>): Channel | Feed => {
  const space = call.data.feeds.find(call.params.id)
  return space && isOfSameAccount(space, call.me) ? space : findAnyChannel(call.params.id, call)
}

function pageOfPermissions(subject: Channel | ChannelGroup | Feed, call: Call) {
  const isAsked = call.query.includesourceobject === 'true'
  const withUser = (permission: ServerPermission): ServerPermission => {
    const person = isAsked && call.data.people.find(String(permission.entitledToId))
    return person ? { ...permission, user: showUser(person, call) } : permission
  }
  return pageOf(permissionsOf(subject, call).map(withUser), onlyPageOf(call))
}

function savePermissions(subject: Channel | ChannelGroup | Feed, call: Call): { result: true } {
  insistOn('rwd', subject, call)
  replacePermissions(subject, call.body<ServerPermission[]>(), call)
  return { result: true }
}

/** What somebody, or each member of a group, may do something with. Each record says what they may. */
const channelsOf = (call: Call): ServerChannel[] =>
  call.data.channels
    .all()
    .filter((channel) => isOfSameAccount(channel, call.me))
    .map((channel) => showChannel(channel, call))
    .filter(({ permission }) => permission)

const groupsOf = (call: Call): ServerChannelGroup[] =>
  call.data.channelGroups
    .all()
    .filter((group) => isOfSameAccount(group, call.me))
    .map((group) => showChannelGroup(group, call))
    .filter(({ permission }) => permission)
