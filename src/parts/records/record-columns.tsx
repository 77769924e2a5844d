import type { ReactNode } from 'react'
import { translateChannelTypeLabel } from '~/data/channels/labels'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { TextTooltip } from '~/kit/overlays/tooltip'
import { type ChannelType, RAZEnums, type ResourceType } from '~/platform/enums/raz-enums'
import { itemCount } from '~/platform/texts/item-count'
import { readableName } from '~/platform/texts/names'
import { timeago } from '~/platform/time/format'
import * as styles from './record-columns.css'
import { type IconRecord, RecordIcon, type RecordKind } from './record-icon'

/** A row of any kind of record. With `onItemClick` its name is a link. */
export interface RecordRow extends TableRecord {
  name: string
  icon?: IconRecord | null
  descLabel?: string
  /** Greyed. */
  disabled?: boolean
}

export interface UserRow extends RecordRow {
  resourceType: ResourceType
  email?: string
}

export interface DeviceRow extends RecordRow {
  type?: string | number
  targetType?: string
  deviceGroupId?: string | null
  deviceGroupName?: string
  onDeviceGroupClick?(row: unknown): void
  descTooltip?: string
}

export interface NetworkRow extends RecordRow {
  deviceGroupCount?: number
  deviceCount?: number
}

export interface ChannelRow extends RecordRow {
  channel: { type: ChannelType }
  updatedAt?: string
}

export interface ChannelGroupRow extends RecordRow {
  channelGroup: { channelCount?: number }
}

export interface ContentRow extends RecordRow {
  contentType?: string
  /** For its picture; `onItemClick` is for the row. */
  _onClick?(row: unknown): void
}

/** The columns that lists of records choose from, made anew for each list. */
export const columnsOf = {
  users: () => ({
    thumbnail: thumbnail<UserRow>('user-thumbnail', ({ resourceType, icon }) => {
      const kind = userKinds[resourceType] ?? 'user'
      return <RecordIcon kind={kind} icon={kind === 'user' ? icon : null} />
    }),
    name: name<UserRow>(),
    email: { name: 'email' as const, cellClass: 'hide-column-sm', width: '1.5fr' },
    desc: description('user-desc'),
  }),

  devices: () => ({
    thumbnail: thumbnail<DeviceRow>('device-thumbnail', (row) =>
      isLocation(row) ? <RecordIcon kind="network" /> : <RecordIcon kind="device" icon={row.icon} />,
    ),
    name: name<DeviceRow>(),
    deviceGroup: { name: 'deviceGroup', template: ({ item }: Cell<DeviceRow>) => <DeviceGroupName row={item} /> },
    desc: description('device-desc'),
    descWithTooltip: {
      ...description('device-desc'),
      template: ({ item: { descLabel, descTooltip } }: Cell<DeviceRow>) =>
        descTooltip ? (
          <TextTooltip tooltipText={descTooltip} onlyShowOnOverflow={false}>
            {descLabel}
          </TextTooltip>
        ) : (
          descLabel
        ),
    },
  }),

  networks: () => ({
    thumbnail: thumbnail<NetworkRow>('device-thumbnail', () => <RecordIcon kind="network" />),
    name: name<NetworkRow>(),
    deviceGroupCount: {
      name: 'deviceGroupCount',
      cellClass: 'hide-column-sm device-group-count',
      template: ({ item }: Cell<NetworkRow>) => itemCount(item.deviceGroupCount ?? 0, 'display group'),
    },
    deviceCount: {
      name: 'deviceCount',
      cellClass: 'hide-column-sm device-count',
      template: ({ item }: Cell<NetworkRow>) => itemCount(item.deviceCount ?? 0, 'display'),
    },
    desc: description('device-desc'),
  }),

  channels: () => ({
    thumbnail: thumbnail<ChannelRow>('channel-thumbnail', ({ icon }) => <RecordIcon kind="channel" icon={icon} />),
    name: name<ChannelRow>(),
    type: greyed<ChannelRow>('type', 'channel-type', ({ channel }) => translateChannelTypeLabel(channel.type)),
    updated: greyed<ChannelRow>('updatedAt', 'channel-updated', ({ updatedAt }) => timeago(updatedAt)),
  }),

  channelGroups: () => ({
    thumbnail: thumbnail<ChannelGroupRow>('channel-group-thumbnail', ({ icon }) => (
      <RecordIcon kind="channel-group" icon={icon} />
    )),
    name: name<ChannelGroupRow>(),
    channelCount: {
      // The server sorts by it under this name.
      name: 'channelcount',
      cellClass: 'hide-column-sm channel-count',
      template: ({ item }: Cell<ChannelGroupRow>) => itemCount(item.channelGroup.channelCount ?? 0, 'channel'),
    },
  }),

  contents: () => ({
    thumbnail: thumbnail<ContentRow>('content-thumbnail', (row) => <ContentPicture row={row} />),
    name: name<ContentRow>(),
    contentType: greyed<ContentRow>('contentType', 'content-type', ({ contentType }) => contentType),
  }),
}

interface Cell<Row> {
  item: Row
}

const thumbnail = <Row extends RecordRow>(look: string, draw: (row: Row) => ReactNode): TableColumn<Row> => ({
  name: 'thumbnail',
  cellClass: `hide-column-xs ${look}`,
  template: ({ item }) => <span className={item.disabled ? styles.disabledPicture : ''}>{draw(item)}</span>,
})

/** A click anywhere on the row opens it, so the name only has to look like it. */
const name = <Row extends RecordRow>(): TableColumn<Row> => ({
  name: 'name',
  template: ({ item }) => (
    <bdi className={item.disabled ? styles.disabled : item.onItemClick ? styles.link : ''}>
      {readableName(item.name)}
    </bdi>
  ),
})

const description = (look: string) => ({
  name: 'descLabel' as const,
  cellClass: `hide-column-sm ${look}`,
})

const greyed = <Row extends RecordRow>(
  field: string,
  look: string,
  draw: (row: Row) => ReactNode,
): TableColumn<Row> => ({
  name: field,
  cellClass: `hide-column-sm ${look}`,
  template: ({ item }) => <span className={item.disabled ? styles.disabled : ''}>{draw(item)}</span>,
})

const { ResourceType: kinds } = RAZEnums
const userKinds: Partial<Record<ResourceType, RecordKind>> = {
  [kinds.UserGroup]: 'user-group',
  [kinds.Network]: 'network',
  [kinds.UserLocation]: 'network',
  [kinds.Audience]: 'audience',
}

const isLocation = ({ type, targetType }: DeviceRow) => targetType === 'Network' || type === 'network'

function DeviceGroupName({ row }: { row: DeviceRow }) {
  if (!row.deviceGroupId) return null
  if (!row.onDeviceGroupClick) return row.deviceGroupName
  return (
    <button type="button" className={styles.button} onClick={() => row.onDeviceGroupClick?.(row)}>
      {row.deviceGroupName}
    </button>
  )
}

function ContentPicture({ row }: { row: ContentRow }) {
  const picture = <RecordIcon kind="content" icon={row.icon} />
  if (!row._onClick) return picture
  return (
    <button type="button" className={styles.button} aria-label={row.name} onClick={() => row._onClick?.(row)}>
      {picture}
    </button>
  )
}
