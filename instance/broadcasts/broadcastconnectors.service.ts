import type { BroadcastConnectorOutput, ServerBroadcastConnector } from '~/data/broadcasts/broadcast-connector'
import { collection } from '../core/collection'
import { hasRight } from '../core/rights'
import { defineService, withBody, type Call, type Operation } from '../core/service'
import { newRecord, omit } from '../core/table'
import type { BroadcastConnector } from './connector'
import { onlyForOwners } from './rights'
import { withSources } from './sources'

/** Only owners know of them. */
const connectors = collection('broadcastConnectors', {
  show: showConnector,
  search: ['name', 'description'],
  maySee: (_, { me }) => hasRight(me, '#'),
  mayChange: (_, { me }) => hasRight(me, '#'),
  settable: [
    'name',
    'description',
    'url',
    'connectionType',
    'connectorType',
    'template',
    'interval',
    'outputs',
    'authentication',
  ],
  faultsIn: findFaults,
  create: (sent, { me }) => ({
    ...newRecord(),
    accountId: me.accountId,
    name: '',
    connectionType: 'Push',
    status: 'Enabled',
    outputs: [],
    ...sent,
  }),
})

function findFaults(connector: BroadcastConnector): Record<string, string> {
  const { name, template, outputs, connectionType, url, authentication } = connector
  const addresses = outputs.map(({ address }) => address ?? '')
  return {
    ...(!name && { name: 'A connector needs a name.' }),
    ...(!template && { template: 'How much do people read?' }),
    ...(!outputs.some(({ status }) => status === 'Enabled') && { outputs: 'Whom do the alerts reach?' }),
    ...(new Set(addresses).size < addresses.length && { outputs: 'Two have the same address.' }),
    ...(connectionType === 'Api' && !isWebAddress(url) && { url: 'Take an address that begins with http or https.' }),
    ...(connectionType === 'Push' &&
      !authentication?.password && {
        authentication: 'Without a login, whoever knows the address can warn everybody.',
      }),
  }
}

const isWebAddress = (url: string | null | undefined) =>
  URL.canParse(url ?? '') && /^https?:$/.test(new URL(url ?? '').protocol)

/** Nobody reads a password again. Who leaves it out keeps it. */
const keepingPassword =
  (operation: Operation | undefined): Operation =>
  (call) => {
    const sent = call.body<Partial<BroadcastConnector>>()
    const { authentication } = call.data.broadcastConnectors.get(call.params.id)
    const isSame = sent.authentication && !sent.authentication.password
    const full = isSame ? { ...sent.authentication, password: authentication?.password } : sent.authentication
    return operation?.(withBody(call, { ...sent, authentication: full }))
  }

const setStatus =
  (status: string): Operation =>
  (call) =>
    showConnector(call.data.broadcastConnectors.change(call.params.id ?? '', { status }), call)

export const service = defineService({
  operations: onlyForOwners({
    ...connectors.operations,
    'PUT /:id': keepingPassword(connectors.operations['PUT /:id']),
    'POST /:id/enable': setStatus('Enabled'),
    'POST /:id/disable': setStatus('Disabled'),
  }),
})

function showConnector(connector: BroadcastConnector, call: Call): ServerBroadcastConnector {
  const { authentication, outputs, ...shown } = omit(connector, ['fetchedAt', 'accountId'])
  return {
    ...shown,
    authentication: authentication && omit(authentication, ['password']),
    outputs: call.query.includesourceobject === 'true' ? outputs.map((output) => nameTargets(output, call)) : outputs,
  }
}

const nameTargets = (output: BroadcastConnectorOutput, call: Call): BroadcastConnectorOutput => {
  const { deviceTargetConfiguration: devices, userTargetConfiguration: people } = output
  return {
    ...output,
    deviceTargetConfiguration: devices && { ...devices, rules: withSources(devices.rules, call) },
    userTargetConfiguration: people && { ...people, rules: withSources(people.rules, call) },
  }
}
