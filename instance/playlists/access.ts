import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Channel } from '../channels/channel'
import { findChannel } from '../channels/channels'
import { insistOn, permissionOn, type Letters } from '../channels/rights'
import type { Call } from '../core/service'

/** Publishers of a channel, or of a group that it is in. They decide on what editors want. */
export const publishes = (channel: Channel, { me, data }: Call): boolean => permissionOn(channel, me, data) === 'rwd'

/** The playlist in the address. */
export const toRead = (call: Call): Channel => findChannel(call.params.id ?? '', RAZEnums.ChannelType.Playlist, call)

export const toEdit = (call: Call): Channel => insisting('rw', call)
export const toPublish = (call: Call): Channel => insisting('rwd', call)

function insisting(letters: Letters, call: Call): Channel {
  const channel = toRead(call)
  insistOn(letters, channel, call)
  return channel
}
