import { pageOf } from '../core/lists'
import { defineService } from '../core/service'
import { findRunningFor } from './running'
import { showActive } from './shown-broadcasts'
import { fetchAlerts } from './warnings'

/** The messages that reach somebody now, the critical ones first. */
export const service = defineService({
  meanwhile: fetchAlerts,
  operations: {
    'GET /users/me/broadcasts': (call) =>
      pageOf(
        findRunningFor(call.me, call.data).map((broadcast) => showActive(broadcast, call)),
        call,
      ),
  },
})
