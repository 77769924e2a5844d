/*
 * Switches a channel's public page on and off and tells how far it has come. The page is just a
 * key and a time on the channel record; the status is worked out from that time at each request.
 */
import { randomUUID } from 'node:crypto'
import type { ServerWebPublishingStatus } from '~/data/publishing/web-publishing'
import { defineService } from '../core/service'
import { findAnyChannel } from './channels'
import { insistOn } from './rights'
import { isReady } from './web-page'

/** Shows channels on pages that need no login. */
export const service = defineService({
  operations: {
    'GET /:id/configuration': (call) => ({ isEnabled: findAnyChannel(call.params.id, call).webPage !== undefined }),
    'PUT /:id/configuration': (call) => {
      const channel = findAnyChannel(call.params.id, call)
      insistOn('rwd', channel, call)
      const { isEnabled } = call.body<{ isEnabled: boolean }>()
      // Switching on twice keeps the key and the time, so links go on working and the page does
      // not become pending again. After switching off, a new key is drawn.
      const page = channel.webPage ?? { key: randomUUID(), madeAt: new Date().toISOString() }
      call.data.channels.change(channel.id, { webPage: isEnabled ? page : undefined })
      return { isEnabled }
    },
    'GET /:id/publishingstatus': (call): ServerWebPublishingStatus => {
      const { webPage } = findAnyChannel(call.params.id, call)
      if (!webPage) return { status: 'Undefined' }
      if (!isReady(webPage)) return { status: 'Pending' }
      const publishedUrl = `${call.origin}/sharedchannel/${webPage.key}`
      return { status: 'Ready', lastPublishedAt: webPage.madeAt, publishedUrl }
    },
  },
})
