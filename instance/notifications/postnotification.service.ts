import type { EmailConfiguration } from '~/data/notifications/post-notification-service'
import { hasRight } from '../core/rights'
import { defineService } from '../core/service'

/** Mails about posts. Who may publish may also send some. */
export const service = defineService({
  operations: {
    'GET /configurations/me': ({ me }): EmailConfiguration => ({
      dailyLimit: hasRight(me, 'channels.rw') ? 5 : 0,
      dailyCount: 0,
    }),
  },
})
