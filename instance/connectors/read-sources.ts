/*
 * Goes through the connectors and hands each item of a due and active one to `takeItem`, mapping
 * by mapping. `readAt` is stored before the reading starts, so a source that doesn't answer also
 * waits a whole interval before its next turn. Such a source leaves a log entry and doesn't stop
 * the other mappings.
 */
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import type { Data } from '../core/data'
import { newRecord } from '../core/table'
import { readIntranet, readList, readOutside } from '../outside-service/news'
import { statusOfConnector, type StoredConnector } from './connector'
import { itemsIn } from './payloads'
import { takeItem } from './take-item'

const { ConnectorType, Status } = FeedConnectorEnums

/** Looks at the sources of all connectors whose time has come, or of all. Those that are pushed to wait. */
export function readSources(data: Data, isAtOnce = false): void {
  const now = Date.now()
  for (const connector of data.connectors.all()) {
    const { id, connectorType, sourceMappings, readAt = '' } = connector
    // The first mapping sets the pace for the whole connector. A frequency of 0 also becomes 60.
    const minutes = sourceMappings[0]?.configuration?.frequencyInMinutes || 60
    // The negation matters: an empty `readAt` parses to NaN, every comparison with NaN is false,
    // and so a connector without a reading is due. With 15 minutes, one read 900,000 ms ago is
    // due, one read 899,999 ms ago isn't.
    const isDue = isAtOnce || !(now - Date.parse(readAt) < minutes * 60_000)
    if (connectorType === ConnectorType.Push || !isDue || statusOfConnector(connector, data) !== Status.Active) continue
    data.connectors.change(id, { readAt: new Date(now).toISOString() })
    for (const mapping of sourceMappings) {
      const items = readSource(connector, mapping, data)
      if (items) items.forEach((item) => takeItem(connector, mapping, item, data))
      else
        data.connectorLogs.add({
          ...newRecord(),
          connectorId: id,
          transactionId: newRecord().id,
          status: 'Failed',
          description: 'The source could not be reached.',
        })
    }
  }
}

/** Undefined when nobody answers there. */
function readSource(
  { connectorType }: StoredConnector,
  { configuration = {} }: StoredConnector['sourceMappings'][number],
  data: Data,
): object[] | undefined {
  const { sourceDisplayName = '', triggerUrl = '' } = configuration
  if (connectorType === ConnectorType.SharePoint) return readList(sourceDisplayName, data)
  if (connectorType === ConnectorType.Tovrin) return readIntranet(sourceDisplayName, data)
  const answer = readOutside(triggerUrl, data)
  return answer && itemsIn(answer.payload)
}
