/*
 * Adds up the items, the rounded playing time and the waiting change sets of one playlist channel,
 * from what is stored at the moment of the call.
 */
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Data } from '../core/data'
import { durationOf, isWaitingIn, playlistOf } from '../playlists/playlist-items'
import type { Channel } from './channel'

/** What lists say about a playlist. */
export function countInPlaylist(channel: Channel, data: Data) {
  // Other types get no counts at all, rather than zeros.
  if (channel.type !== RAZEnums.ChannelType.Playlist) return {}
  const items = playlistOf(channel, { data })
  return {
    totalitems: items.length,
    totalduration: Math.round(items.reduce((sum, item) => sum + durationOf(item, channel), 0)),
    pendingapprovals: data.changeSets.all().filter(isWaitingIn(channel)).length,
  }
}
