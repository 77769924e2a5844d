import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { findLogin } from '../core/logins'
import { Refusal } from '../core/refusal'
import { defineService, type OpenCall } from '../core/service'
import { omit } from '../core/table'
import type { Broadcast } from './broadcast'

/** Anybody who has a broadcast's link can start and stop it, as far as its editor has settled. */
export const service = defineService({
  openOperations: {
    'GET /public/:id': (call) => showInFull(findOpen(call, call.request.headers.get('passcode') ?? '')),
    'POST /public/:id/activate': (call) => {
      const { id } = findOpen(call, readPasscode(call))
      // Who starts one that runs already changes nothing.
      if (call.data.broadcasts.get(id).deactivatedAt) {
        call.data.broadcasts.change(id, { activatedAt: new Date().toISOString(), deactivatedAt: undefined })
      }
      return { result: true }
    },
    'POST /public/:id/deactivate': (call) => {
      const { id, deactivatedAt = new Date().toISOString() } = findOpen(call, readPasscode(call))
      call.data.broadcasts.change(id, { deactivatedAt })
      return { result: true }
    },
  },
})

const readPasscode = ({ body }: OpenCall): string => body<{ passcode?: string } | undefined>()?.passcode ?? ''

/** Clients tell these refusals apart by how their messages begin. */
function findOpen({ data, params, request }: OpenCall, passcode: string): Broadcast {
  const broadcast = data.broadcasts.get(params.id)
  const { isTokenRequired, passcode: wanted } = broadcast.apiTriggerConfiguration ?? {}
  const token = request.headers.get('token') ?? request.headers.get('Authorization')?.replace('Bearer ', '')
  const login = findLogin(token ?? undefined, data)
  if (isTokenRequired && (!login || login.guest)) throw new Refusal(403, 'Token is required to open this broadcast.')
  if (wanted && !passcode) throw new Refusal(403, 'Passcode is required to open this broadcast.')
  if (wanted && passcode !== wanted) throw new Refusal(403, 'Passcode is invalid.')
  return broadcast
}

/** Without the passcode, which its editor alone can see. */
const showInFull = (broadcast: Broadcast) => ({
  ...omit(broadcast, ['apiTriggerConfiguration']),
  type: BroadcastEnums.TriggerType.Manual,
  runningStatus: broadcast.deactivatedAt ? 'Inactive' : 'Active',
})
