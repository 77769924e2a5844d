import { connectorHelper } from '~/data/feed-connectors/connector-helper'
import { editConnectorHelper } from '~/data/feed-connectors/edit-connector-helper'
import type { FeedOutput } from '~/data/feed-connectors/sources'
import { Badge } from '~/kit/feedback/badge'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { TextTooltip } from '~/kit/overlays/tooltip'
import { stack } from '~/kit/styles/arranging.css'
import { cutOff, soft, text } from '~/kit/styles/text.css'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { ovuiQuantity } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { datetime, timeago } from '~/platform/time/format'

const { ConnectorType, Status } = FeedConnectorEnums

export interface ConnectorRow extends TableRecord {
  name: string
  /** Which posts come in, in words. */
  rules: string
  output: FeedOutput
}

export const toRow = (output: FeedOutput): ConnectorRow => ({
  id: output.outputId,
  name: output.connectorName || t('CONNECTORS.LABELS.UNTITLED', 'Untitled'),
  rules: writeRules(output),
  output,
})

const writeRules = ({ filters = [], sources }: FeedOutput): string =>
  filters
    .map((filter) => editConnectorHelper.generateRuleLabel(editConnectorHelper.readRule(filter, sources)))
    .filter(Boolean)
    .join(', ')

export const getConnectorColumns = (): TableColumn<ConnectorRow>[] => [
  {
    name: 'thumbnail',
    template: ({ item: { output } }) => (
      <img src={connectorHelper.getConnectorIcon(output.connectorType)} width={40} height={40} alt="" />
    ),
  },
  {
    name: 'connectorName',
    label: t('CONNECTORS.LABELS.CONNECTOR', 'Connector'),
    width: '1fr',
    template: ({ item: { name, output } }) => (
      <span className={stack}>
        <bdi className={cutOff}>{name}</bdi>
        <span className={`${text.bodySm} ${soft}`}>
          {output.connectorType === ConnectorType.Poll ? t('CONNECTORS.TYPES.POLL', 'Pull') : output.connectorType}
        </span>
      </span>
    ),
  },
  {
    name: 'rules',
    label: t('CONNECTORS.LABELS.RULES', 'Rules'),
    cellClass: 'hide-column-sm',
    width: '1fr',
    template: ({ item: { rules } }) => <TextTooltip tooltipText={rules}>{rules}</TextTooltip>,
  },
  {
    name: 'lastSourceEvent',
    label: t('CONNECTORS.LABELS.LAST_EVENT', 'Last Content Retrieved'),
    cellClass: 'hide-column-sm',
    width: 160,
    template: ({ item: { output } }) => timeago(output.lastSourceEvent),
  },
  {
    name: 'postsCreated',
    label: t('CONNECTORS.LABELS.IMPORTED', 'Content Imported'),
    cellClass: 'hide-column-sm',
    width: 138,
    template: ({ item: { output } }) => ovuiQuantity(output.postsCreated),
  },
  {
    name: 'status',
    label: t('COMMON.LABELS.STATUS', 'Status'),
    cellClass: 'hide-column-sm',
    width: 160,
    template: ({ item: { output } }) => <ConnectorStatus output={output} />,
  },
]

function ConnectorStatus({ output: { connectorStatus, lastStatusUpdate } }: { output: FeedOutput }) {
  const label = statusLabels()[connectorStatus] ?? connectorStatus
  return (
    <TextTooltip tooltipText={`${label} ${writeSince(lastStatusUpdate)}`} onlyShowOnOverflow={false}>
      <Badge tone={tones[connectorStatus] ?? 'neutral'}>{label}</Badge>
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

const statusLabels = (): Readonly<Record<string, string>> => ({
  [Status.ConnectionLost]: t('CONNECTORS.STATUS.LOST', 'Lost Connection'),
  [Status.Pending]: t('CONNECTORS.STATUS.PENDING', 'Not Setup'),
})

const tones: Readonly<Record<string, 'good' | 'bad'>> = {
  [Status.Active]: 'good',
  [Status.ConnectionLost]: 'bad',
}
