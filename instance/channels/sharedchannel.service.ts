import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'
import { playerPage } from '../player/player-page'
import { programmeOfChannel } from '../player/programme'
import type { Channel } from './channel'
import { hasPageAt } from './web-page'

/** Where public links and web pages lie: anybody who knows the key sees what the channel shows. */
export const service = defineService({
  openOperations: {
    'GET /:key': ({ data, params }) => {
      findShared(params.key, data)
      return playerPage(`/sharedchannel/${encodeURIComponent(params.key)}/programme`)
    },
    'GET /:key/programme': (call) => programmeOfChannel(findShared(call.params.key, call.data), call),
  },
})

function findShared(key: string, data: Data): Channel {
  const channel = data.channels.all().find((one) => one.publicKey === key || hasPageAt(one, key))
  if (!channel) throw new Refusal(404, 'Nobody shares a channel here.')
  return channel
}
