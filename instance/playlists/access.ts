import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Channel } from '../channels/channel'
import { findChannel } from '../channels/channels'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import type { Call } from '../core/service'

type Asking = Pick<Call, 'me' | 'data'>

/** Publishers of a channel, or of a group that it is in. They decide on what editors want. */
export const publishes = (channel: Pick<Channel, 'id'>, call: Asking): boolean => may('rwd', channel, call)

function may(letters: string, { id }: Pick<Channel, 'id'>, { me, data }: Asking): boolean {
  const groups = data.channelGroups.all().filter(({ channelIds }) => channelIds.includes(id))
  return [`channel.${id}`, ...groups.map((group) => `group.${group.id}`)].some((place) =>
    hasRight(me, `channels.${place}.${letters}`),
  )
}

/** The playlist in the address. */
export const toRead = (call: Call): Channel => findChannel(call.params.id ?? '', RAZEnums.ChannelType.Playlist, call)

export function toEdit(call: Call): Channel {
  const channel = toRead(call)
  if (!may('rw', channel, call)) throw new Refusal(403)
  return channel
}

export function toPublish(call: Call): Channel {
  const channel = toRead(call)
  if (!publishes(channel, call)) throw new Refusal(403)
  return channel
}
