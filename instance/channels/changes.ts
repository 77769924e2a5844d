import type { NewChannel } from '~/data/channels/channel'
import type { ChannelType } from '~/platform/enums/raz-enums'
import { isOfSameAccount } from '../core/accounts'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { newRecord, pick } from '../core/table'
import type { Channel, ChannelGroup } from './channel'
import { findChannel } from './channels'
import { forgetRights, giveTo, insistOn, mayCreate, permissionOn } from './rights'

/** What clients may set of a channel, whatever its type. */
const settable: (keyof Channel & string)[] = [
  'name',
  'caption',
  'networkId',
  'iconColor',
  'thumbnailURL',
  'customThumbnailResourceId',
]

/** Makes a channel of what somebody has sent, with what only its type has. */
export function addChannel(type: ChannelType, details: Partial<Channel>, call: Call): Channel {
  const sent = pick(call.body<Partial<Channel & NewChannel>>(), settable)
  const channel = { ...newRecord(), caption: '', networkId: '', name: '', ...sent, ...details, type, publishTo: [] }
  return keep({ ...channel, accountId: call.me.accountId, createdByUserId: call.me.id }, call)
}

/** Changes what all types have in common, and what only this one has. A whole record takes the place of the one before. */
export function changeChannel(channel: Channel, details: Partial<Channel>, call: Call, isWhole = false): Channel {
  insistOn('rw', channel, call)
  const sent = pick(call.body<Partial<Channel>>(), settable)
  if (sent.name !== undefined || isWhole) refuseChannelName(sent.name ?? '')
  const emptied = isWhole ? Object.fromEntries(settable.map((field) => [field, undefined])) : {}
  return call.data.channels.change(channel.id, { ...emptied, ...sent, ...details })
}

/** A copy isn't published anywhere, and stands in no group. */
export function copyChannel(id: string, type: ChannelType, call: Call): Channel {
  const channel = findChannel(id, type, call)
  if (channel.subscribedFrom) throw new Refusal(400, 'Channels of others can’t be copied.')
  insistOn('rwd', channel, call)
  const { publicKey: _, subscriberIds: __, webPage: ___, ...copied } = channel
  const name = `Copy of ${channel.name}`
  return keep({ ...copied, ...newRecord(), name, publishTo: [], createdByUserId: call.me.id }, call)
}

export function deleteChannel(id: string, type: ChannelType, call: Call): { result: true } {
  const channel = findChannel(id, type, call)
  if (channel.subscribedFrom) throw new Refusal(400, 'Others share this channel. You can only unsubscribe from it.')
  return removeChannel(channel, call)
}

export function removeChannel(channel: Channel, call: Call): { result: true } {
  insistOn('rwd', channel, call)
  const { channels, channelGroups } = call.data
  for (const { id, channelIds } of channelGroups.all().filter((group) => group.channelIds.includes(channel.id)))
    channelGroups.change(id, { channelIds: channelIds.filter((one) => one !== channel.id) })
  forgetRights(channel, call)
  channels.remove(channel.id)
  return { result: true }
}

export function addGroup(group: ChannelGroup, call: Call): ChannelGroup {
  if (!mayCreate('group', group.networkId, call)) throw new Refusal(403)
  refuseChannelName(group.name)
  if (isGroupNameTaken(group.name, call)) throw new Refusal(400, 'There is a channel group of this name already.')
  const added = call.data.channelGroups.add(group)
  if (!permissionOn(added, call.me, call.data)?.includes('d')) giveTo(call.me, added, call.data)
  return added
}

export const isGroupNameTaken = (name: string, { data, me }: Call): boolean =>
  data.channelGroups
    .all()
    .some((group) => isOfSameAccount(group, me) && group.name.toLowerCase() === name.trim().toLowerCase())

export function refuseChannelName(name: string): void {
  if (!name.trim()) throw new Refusal(400, 'It needs a name.')
}

function keep(channel: Channel, call: Call): Channel {
  const { data, me } = call
  if (!mayCreate('channel', channel.networkId, call)) throw new Refusal(403)
  refuseChannelName(channel.name)
  const added = data.channels.add(channel)
  if (!permissionOn(added, me, data)?.includes('d')) giveTo(me, added, data)
  return added
}
