import type { EmailConfiguration } from '~/data/notifications/post-notification-service'
import { findAnyChannel } from '../channels/channels'
import { listOf } from '../core/lists'
import { hasRight } from '../core/rights'
import { defineService } from '../core/service'
import { playlistOf } from '../playlists/playlist-items'
import { writeMail } from './channel-mail'

/** Mails about posts. Who may publish may also send some. */
export const service = defineService({
  operations: {
    'GET /channels/:id/preview': (call) => {
      const channel = findAnyChannel(call.params.id, call)
      const ids = listOf(call.query.referenceids)
      const items = playlistOf(channel, call)
        .filter(({ id, disabled }) => !disabled && (ids.length === 0 || ids.includes(id)))
        .toSorted((one, two) => two.createdAt.localeCompare(one.createdAt))
        .slice(0, Number(call.query.limit) || undefined)
      return { body: items.length > 0 ? String(writeMail(channel, items, call)) : '' }
    },
    'GET /configurations/me': ({ me }): EmailConfiguration => ({
      dailyLimit: hasRight(me, 'channels.rw') ? 5 : 0,
      dailyCount: 0,
    }),
  },
})
