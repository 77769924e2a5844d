import type { BroadcastConnectorOutput } from '~/data/broadcasts/broadcast-connector'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { isOfSameAccount } from '../core/accounts'
import type { Data } from '../core/data'
import { newRecord } from '../core/table'
import { writeXmlText } from '../core/xml'
import type { Alert } from './alert'
import type { BroadcastConnector } from './connector'
import { endRun, startRun } from './running'

const { ContentType, EndType, Priority, TriggerType } = BroadcastEnums

/** Makes broadcasts of an alert, or ends those of an earlier one. Tests and exercises reach nobody. */
export function takeAlert(alert: Alert, connector: BroadcastConnector, data: Data): void {
  const isOver = alert.expires !== undefined && Date.parse(alert.expires) <= Date.now()
  if (connector.status !== 'Enabled' || alert.status !== 'Actual' || isOver) return
  const made = data.broadcasts.all().filter((one) => one.alert?.connectorId === connector.id)
  if (made.some((one) => one.alert?.identifier === alert.identifier)) return

  for (const { id, alert: earlier } of made) {
    if (earlier && alert.references.includes(earlier.identifier)) endRun(id, data)
  }
  if (alert.msgType === 'Cancel' || alert.responseType === 'AllClear') return
  findOutputs(alert, connector).forEach((output) => startRun(addBroadcast(alert, output, connector, data), data))
}

/** An address that nobody has settled goes to the default output. What is switched off goes nowhere else. */
function findOutputs({ addresses }: Alert, { outputs }: BroadcastConnector): BroadcastConnectorOutput[] {
  const find = (wanted: string) => outputs.find(({ address }) => (address ?? '').toLowerCase() === wanted.toLowerCase())
  const wanted = (addresses.length > 0 ? addresses : ['']).map((address) => find(address) ?? find(''))
  return [...new Set(wanted)].filter((output) => output !== undefined).filter(({ status }) => status === 'Enabled')
}

function addBroadcast(
  alert: Alert,
  output: BroadcastConnectorOutput,
  connector: BroadcastConnector,
  data: Data,
): string {
  const { identifier, headline, severity, expires } = alert
  const top = data.locations.all().find((one) => !one.parentId && isOfSameAccount(one, connector))
  return data.broadcasts.add({
    ...newRecord(),
    accountId: connector.accountId,
    networkId: top?.id ?? '',
    type: TriggerType.Immediate,
    priority: ['Extreme', 'Severe'].includes(severity) ? Priority.Critical : Priority.Standard,
    content: {
      contentType: ContentType.Text,
      title: (headline || connector.name).slice(0, 100),
      message: writeMessage(alert, connector.template),
    },
    deviceTargetConfiguration: output.deviceTargetConfiguration,
    userTargetConfiguration: output.userTargetConfiguration,
    immediateEnd: expires
      ? { endType: EndType.EndTime, endAt: new Date(expires).toISOString(), timeZone: 'UTC' }
      : { endType: EndType.ManualDeactivation },
    alert: { connectorId: connector.id, identifier },
  }).id
}

/** It comes from outside, so none of it is markup. */
function writeMessage({ headline, description, instruction }: Alert, template = 'Full'): string {
  const texts = { Headline: [headline], Summary: [description], Full: [description, instruction] }[template] ?? []
  return texts
    .filter(Boolean)
    .map((text) => `<p>${writeXmlText(text)}</p>`)
    .join('')
}
