import { allOrNothing } from '../core/batch'
import { findLogin } from '../core/logins'
import { isOfSameAccount } from '../core/accounts'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { Refusal } from '../core/refusal'
import { defineService, type Call, type OpenCall, type Operation, type Operations } from '../core/service'
import { newRecord, omit } from '../core/table'
import type { Broadcast } from './broadcast'
import { broadcastGrants, broadcastSettingOperations } from './grants'
import { pageOfBroadcasts, pageOfRuns } from './listed-broadcasts'
import { insistOnOperation, insistOnSender, maySeeBroadcast } from './rights'
import { endRun, isPutOff, startRun } from './running'
import { showInFull, showOpenly } from './shown-broadcasts'
import { fetchAlerts } from './warnings'
import { readBroadcast } from './written-broadcast'

const { Activate, Copy, Deactivate, Delete, Disable, Enable, Update } = BroadcastEnums.Operations

const ownOperations: Operations = {
  'GET /': pageOfBroadcasts,
  'GET /history': pageOfRuns,
  'GET /:id': (call) => showInFull(find(call.params.id, call), call),
  'POST /': (call) => {
    const { id, type } = call.data.broadcasts.add(readBroadcast(call))
    if (type === BroadcastEnums.TriggerType.Immediate) startRun(id, call.data, { startedBy: call.me.id })
    return showInFull(call.data.broadcasts.get(id), call)
  },
  /** Nothing goes out again. What runs shows it at once, unless somebody has put it off. */
  'PUT /:id': (call) => {
    const before = findFor(Update, call.params.id, call)
    const written = readBroadcast(call, before)
    if (isPutOff(before, written)) endRun(before.id, call.data)
    const { run } = call.data.broadcasts.get(before.id)
    return showInFull(call.data.broadcasts.change(before.id, { ...written, run }), call)
  },
  'DELETE /:id': (call) => remove(call.params.id, call),
  'POST /batchdelete': allOrNothing((call) =>
    call
      .body<{ broadcastIds: string[] }>()
      // Somebody else may have been faster.
      .broadcastIds.filter((id) => call.data.broadcasts.find(id))
      .forEach((id) => remove(id, call)),
  ),
  'POST /:id/copy': (call) => {
    const { content, ...original } = findFor(Copy, call.params.id, call)
    const { title = content.title } = call.body<{ title?: string }>()
    call.data.broadcasts.add({
      ...omit(original, ['run', 'lastPlannedAt', 'alert', 'writtenAt']),
      ...newRecord(),
      createdByUserId: call.me.id,
      content: { ...content, title },
      isDisabled: true,
    })
  },
  'POST /:id/activate': (call) =>
    startRun(findFor(Activate, call.params.id, call).id, call.data, { startedBy: call.me.id }),
  'POST /:id/deactivate': (call) => endRun(findFor(Deactivate, call.params.id, call).id, call.data),
  'POST /:id/enable': (call) =>
    void call.data.broadcasts.change(findFor(Enable, call.params.id, call).id, { isDisabled: false }),
  'POST /:id/disable': (call) => {
    const { id } = findFor(Disable, call.params.id, call)
    endRun(id, call.data)
    call.data.broadcasts.change(id, { isDisabled: true })
  },
}

/** For those who send some, wherever that is. */
const forSenders = (operations: Operations): Operations =>
  Object.fromEntries(
    Object.entries(operations).map(([route, operation]): [string, Operation] => [
      route,
      (call) => {
        insistOnSender(call)
        // Clients take an empty answer for a failure.
        return operation(call) ?? { result: true }
      },
    ]),
  )

export const service = defineService({
  meanwhile: fetchAlerts,
  collections: { '/userpermissions': broadcastGrants },
  operations: { ...forSenders(ownOperations), ...broadcastSettingOperations },
  /** Anybody who has a broadcast's link can start and stop it, as far as its editor has settled. */
  openOperations: {
    'GET /public/:id': (call) => showOpenly(findOpen(call, call.request.headers.get('passcode') ?? ''), call),
    'POST /public/:id/activate': (call) => {
      startRun(findOpen(call, readPasscode(call)).id, call.data)
      return { result: true }
    },
    'POST /public/:id/deactivate': (call) => {
      endRun(findOpen(call, readPasscode(call)).id, call.data)
      return { result: true }
    },
  },
})

function find(id: string | undefined, call: Call): Broadcast {
  const broadcast = call.data.broadcasts.get(id)
  if (!isOfSameAccount(broadcast, call.me) || !maySeeBroadcast(broadcast, call)) throw new Refusal(404)
  return broadcast
}

function findFor(operation: string, id: string | undefined, call: Call): Broadcast {
  const broadcast = find(id, call)
  insistOnOperation(operation, broadcast, call)
  return broadcast
}

function remove(id: string | undefined, call: Call): void {
  const broadcast = findFor(Delete, id, call)
  endRun(broadcast.id, call.data)
  call.data.broadcasts.remove(broadcast.id)
}

const readPasscode = ({ body }: OpenCall): string => body<{ passcode?: string } | undefined>()?.passcode ?? ''

/** Clients tell these refusals apart by how their messages begin. */
function findOpen({ data, params, request }: OpenCall, passcode: string): Broadcast {
  const broadcast = data.broadcasts.get(params.id)
  const { isTokenRequired, isPasscodeRequired = true, passcode: wanted } = broadcast.apiTriggerConfiguration ?? {}
  const token = request.headers.get('token') ?? request.headers.get('Authorization')?.replace('Bearer ', '')
  const login = findLogin(token ?? undefined, data)
  if (isTokenRequired && (!login || login.guest)) throw new Refusal(403, 'Token is required to open this broadcast.')
  if (!isPasscodeRequired || !wanted) return broadcast
  if (!passcode) throw new Refusal(403, 'Passcode is required to open this broadcast.')
  if (passcode !== wanted) throw new Refusal(403, 'Passcode is invalid.')
  return broadcast
}
