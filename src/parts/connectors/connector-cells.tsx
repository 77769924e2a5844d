import type { Connector, ConnectorType } from '~/data/feed-connectors/connector'
import { connectorHelper } from '~/data/feed-connectors/connector-helper'
import { Badge } from '~/kit/feedback/badge'
import { TextTooltip } from '~/kit/overlays/tooltip'
import { stack } from '~/kit/styles/arranging.css'
import { cutOffAfterTwo, soft, text } from '~/kit/styles/text.css'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'

const { ConnectorType: Type, Status } = FeedConnectorEnums

/** One that people have only begun may have no name yet. */
export const nameConnector = (name: string | undefined): string => name || t('CONNECTORS.LABELS.UNTITLED', 'Untitled')

export const nameConnectorType = (type: ConnectorType): string =>
  type === Type.Poll ? t('CONNECTORS.TYPES.POLL', 'Pull') : type

export const nameConnectorStatus = (status: Connector['status']): string =>
  ({
    [Status.Active]: t('CONNECTORS.STATUS.ACTIVE', 'Active'),
    [Status.Inactive]: t('CONNECTORS.STATUS.INACTIVE', 'Inactive'),
    [Status.ConnectionLost]: t('CONNECTORS.STATUS.LOST', 'Lost Connection'),
    [Status.Pending]: t('CONNECTORS.STATUS.PENDING', 'Not Setup'),
    [Status.Paused]: t('CONNECTORS.STATUS.PAUSED', 'Paused'),
  })[status] ?? status

export const ConnectorPicture = ({ type }: { type: ConnectorType }) => (
  <img src={connectorHelper.getConnectorIcon(type)} width={40} height={40} alt="" />
)

/** Its name, and below it the kind of source that it reads. */
export const ConnectorName = ({ name, type }: { name: string; type: ConnectorType }) => (
  <span className={stack}>
    <bdi className={cutOffAfterTwo}>{name}</bdi>
    <span className={`${text.bodySm} ${soft}`}>{nameConnectorType(type)}</span>
  </span>
)

interface StatusProps {
  status: Connector['status']
  since: string | undefined
}

export function ConnectorStatus({ status, since }: StatusProps) {
  const label = nameConnectorStatus(status)
  return (
    <TextTooltip tooltipText={`${label} ${writeSince(since)}`} onlyShowOnOverflow={false}>
      <Badge tone={tones[status] ?? 'neutral'}>{label}</Badge>
    </TextTooltip>
  )
}

/** "since yesterday, 14:20" */
function writeSince(date: string | undefined): string {
  if (!date) return ''
  const said = datetime(date)
  return t('CONNECTORS.LABELS.SINCE', 'since {{date}}', {
    date: /^(today|yesterday)/i.test(said) ? said.toLowerCase() : said,
  })
}

const tones: Readonly<Record<string, 'good' | 'bad'>> = {
  [Status.Active]: 'good',
  [Status.ConnectionLost]: 'bad',
}
