/*
 * Opens and closes the public link of a channel, lists its items, and ends subscriptions to
 * channels of others. The link is nothing but the publicKey on the channel record: setting it
 * shares the channel, and clearing it ends that.
 */
import { randomUUID } from 'node:crypto'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'
import { playlistOf, showItem } from '../playlists/playlist-items'
import { removeChannel } from './changes'
import { findAnyChannel } from './channels'
import { insistOn } from './rights'

/** Channels that are shared with the world, and those that others share with us. */
export const service = defineService({
  operations: {
    'POST /:id/link': (call) => {
      const channel = findAnyChannel(call.params.id, call)
      insistOn('rwd', channel, call)
      // An existing key is kept, so asking again doesn't break links that have already been passed
      // on.
      const key = channel.publicKey ?? randomUUID()
      call.data.channels.change(channel.id, { publicKey: key })
      return { key }
    },
    'DELETE /:id/link': (call) => {
      const channel = findAnyChannel(call.params.id, call)
      insistOn('rwd', channel, call)
      // The caller has to name the current key. A wrong one, or a channel without a link, changes
      // nothing and answers false instead of an error.
      if (!channel.publicKey || call.query.key !== channel.publicKey) return { result: false }
      call.data.channels.change(channel.id, { publicKey: undefined })
      return { result: true }
    },
    'GET /:id/items': (call) => {
      const channel = findAnyChannel(call.params.id, call)
      return pageOf(playlistOf(channel, call), call, {}, (item) => showItem(item, channel, call))
    },
    'DELETE /:id/subscription': (call) => {
      const channel = findAnyChannel(call.params.id, call)
      if (!channel.subscribedFrom) throw new Refusal(400, 'This channel is our own.')
      return removeChannel(channel, call)
    },
  },
})
