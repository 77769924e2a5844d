import { editConnectorHelper } from '~/data/feed-connectors/edit-connector-helper'
import type { FeedOutput } from '~/data/feed-connectors/sources'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { TextTooltip } from '~/kit/overlays/tooltip'
import { ConnectorName, ConnectorPicture, ConnectorStatus, nameConnector } from '~/parts/connectors/connector-cells'
import { ovuiQuantity } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'

export interface ConnectorRow extends TableRecord {
  name: string
  /** Which posts come in, in words. */
  rules: string
  output: FeedOutput
}

export const toRow = (output: FeedOutput): ConnectorRow => ({
  id: output.outputId,
  name: nameConnector(output.connectorName),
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
    template: ({ item }) => <ConnectorPicture type={item.output.connectorType} />,
  },
  {
    name: 'connectorName',
    label: t('CONNECTORS.LABELS.CONNECTOR', 'Connector'),
    width: '3fr',
    template: ({ item: { name, output } }) => <ConnectorName name={name} type={output.connectorType} />,
  },
  {
    name: 'rules',
    label: t('CONNECTORS.LABELS.RULES', 'Rules'),
    cellClass: 'hide-column-sm',
    width: '2fr',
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
    template: ({ item: { output } }) => (
      <ConnectorStatus status={output.connectorStatus} since={output.lastStatusUpdate} />
    ),
  },
]
