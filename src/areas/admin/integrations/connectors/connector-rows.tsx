/*
 * Turns connectors into table rows and describes the columns that draw them. A row holds the shown
 * name, the names of its channels and a menu that suits the status, and it carries the whole
 * connector along for the remaining cells and for the actions. Rows and columns come from
 * functions, so their texts are looked up at each call.
 */
import { Pause, Play } from 'lucide-react'
import type { Connector } from '~/data/feed-connectors/connector'
import { NameGroup } from '~/kit/lists/items/name-group'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { ConnectorName, ConnectorPicture, ConnectorStatus, nameConnector } from '~/parts/connectors/connector-cells'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { ovuiQuantity } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'

const { Status } = FeedConnectorEnums

/**
 * The name here is the one that is shown. The stored one stays in connector, and actOnConnector
 * starts from that.
 */
export interface ListedConnector extends TableRecord {
  id: string
  name: string
  channels: { name: string }[]
  connector: Connector
}

export const listConnector = (connector: Connector): ListedConnector => ({
  id: connector.id,
  name: nameConnector(connector.name),
  channels: nameChannels(connector),
  connector,
  _ActionMenu: [{ items: getMenu(connector.status) }],
})

/** Several outputs may lead into one channel. */
const nameChannels = ({ outputs = [] }: Connector): { name: string }[] => {
  const feeds = outputs.flatMap((output) => output.feeds ?? [])
  // Keyed by id, so feeds a, b and a give a and b, in the order in which they first appear and
  // with the name that came last. Two channels with the same name both stay. Those without a name
  // are dropped at the end.
  return [...new Map(feeds.map(({ id, name = '' }) => [id, { name }])).values()].filter(({ name }) => name)
}

/**
 * Pausing is offered while a connector is active or has lost its connection, resuming while it is
 * paused or inactive. A status outside these four, such as Pending, leaves just editing and
 * deleting.
 */
function getMenu(status: Connector['status']): MenuEntry[] {
  const pause = { value: 'pause', label: t('CONNECTORS.ACTIONS.PAUSE', 'Pause'), icon: Pause }
  const resume = { value: 'resume', label: t('CONNECTORS.ACTIONS.RESUME', 'Resume'), icon: Play }
  return [
    editAction(),
    ...(status === Status.Active || status === Status.ConnectionLost ? [pause] : []),
    ...(status === Status.Paused || status === Status.Inactive ? [resume] : []),
    deleteAction(),
  ]
}

export const getListedConnectorColumns = (): TableColumn<ListedConnector>[] => [
  {
    name: 'thumbnail',
    sortable: false,
    template: ({ item }) => <ConnectorPicture type={item.connector.connectorType} />,
  },
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    template: ({ item: { name, connector } }) => <ConnectorName name={name} type={connector.connectorType} />,
  },
  {
    name: 'channels',
    label: t('CHANNELS.LABELS.CHANNELS', 'Channels'),
    sortable: false,
    cellClass: 'hide-column-sm',
    template: ({ item: { channels } }) =>
      channels.length > 0 ? <NameGroup title={t('CHANNELS.LABELS.CHANNELS', 'Channels')} items={channels} /> : '-',
  },
  {
    name: 'lastSourceEvent',
    label: t('CONNECTORS.LABELS.LAST_EVENT', 'Last Content Retrieved'),
    cellClass: 'hide-column-sm',
    // A dash takes the place of an empty text, so the cell isn't blank.
    template: ({ item: { connector } }) => timeago(connector.lastSourceEvent) || '-',
  },
  {
    name: 'postsCreated',
    label: t('CONNECTORS.LABELS.IMPORTED', 'Content Imported'),
    cellClass: 'hide-column-sm',
    template: ({ item: { connector } }) => ovuiQuantity(connector.postsCreated),
  },
  {
    name: 'status',
    label: t('COMMON.LABELS.STATUS', 'Status'),
    template: ({ item: { connector } }) => (
      <ConnectorStatus status={connector.status} since={connector.lastStatusUpdate} />
    ),
  },
]
