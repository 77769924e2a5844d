import type { Data } from '../core/data'
import type { Stored } from '../core/table'
import { readAlert } from './alert'
import { takeAlert } from './take-alert'

declare module '../core/data' {
  interface Records {
    warnings: Warning
  }
}

/** What the pretended warning service has said, for whoever fetches it. */
interface Warning extends Stored {
  /** A whole alert. */
  xml: string
}

/** Where the pretended service lets its alerts be fetched. No other address is opened. */
export const feedPath = '/demo/warnings/alerts'

/** Looks for new alerts, as often as each connector does. */
export function fetchAlerts(data: Data, isAtOnce = false): void {
  const now = Date.now()
  for (const { id, url, connectionType, status, interval = 120, fetchedAt = '' } of data.broadcastConnectors.all()) {
    const isDue = isAtOnce || !(now - Date.parse(fetchedAt) < interval * 1000)
    if (connectionType !== 'Api' || status !== 'Enabled' || !url?.endsWith(feedPath) || !isDue) continue
    const connector = data.broadcastConnectors.change(id, { fetchedAt: new Date(now).toISOString() })
    data.warnings.all().forEach(({ xml }) => takeAlert(readAlert(xml), connector, data))
  }
}
