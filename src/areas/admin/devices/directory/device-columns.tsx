import type { Device } from '~/data/devices/device'
import type { GridRecord } from '~/kit/lists/grid/grid-options'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { DeviceStatusBadge } from '~/parts/devices/device-status-badge'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import { AllTags, DeviceScreen } from './device-card'
import * as styles from './device-list.css'
import { getDeviceMenu } from './device-menu'

export type ListedDevice = GridRecord & TableRecord & { id: string; name: string; record: Device }

export function toDeviceRow(device: Device): ListedDevice {
  const record = { ...device, name: device.name || t('DEVICES.DIRECTORY.NAMELESS', 'Display without a name') }
  const menu = getDeviceMenu([record])
  return {
    id: record.id,
    name: record.name,
    record,
    isSelectable: !record.readOnly,
    tooltip: record.readOnly ? t('DEVICES.DIRECTORY.READ_ONLY', 'You can look at it, and change nothing.') : undefined,
    contextMenu: menu,
    _ActionMenu: [{ items: menu }],
  }
}

export const getDeviceColumns = (): TableColumn<ListedDevice>[] => [
  { name: 'thumbnail', width: 110, template: ({ item }) => <DeviceScreen device={item.record} /> },
  {
    name: 'name',
    label: t('DEVICES.DIRECTORY.DISPLAY', 'Display'),
    sortable: true,
    template: ({ item: { record } }) => (
      <span className={styles.nameCell}>
        <bdi className={styles.name}>{record.name}</bdi>
        <bdi className={styles.place}>{record.networkName}</bdi>
        <AllTags tags={record.tags} />
      </span>
    ),
  },
  {
    name: 'deviceGroupName',
    label: t('DEVICES.DIRECTORY.GROUP', 'Group'),
    sortable: true,
    width: 112,
    template: ({ item }) => <bdi>{item.record.deviceGroupName ?? '–'}</bdi>,
    cellClass: 'hide-column-sm',
  },
  {
    name: 'status',
    label: t('COMMON.LABELS.STATUS', 'Status'),
    sortable: true,
    width: 176,
    template: ({ item }) => item.record.status && <DeviceStatusBadge status={item.record.status} />,
  },
  {
    name: 'statusTimestamp',
    label: t('DEVICES.DIRECTORY.SINCE', 'Since'),
    sortable: true,
    width: 132,
    template: ({ item }) => timeago(item.record.statusTimestamp),
    cellClass: 'hide-column-sm',
  },
]
