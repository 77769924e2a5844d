import type { Channel, ChannelGroup } from '~/data/channels/channel'
import { channelActionHelper } from '~/data/channels/channel-action-helper'
import { channelGroupActionHelper } from '~/data/channels/channel-group-action-helper'
import { channelGroupHelper } from '~/data/channels/channel-group-helper'
import { channelHelper } from '~/data/channels/channel-helper'
import { getChannelGroupPicture } from '~/data/channels/channel-picture'
import { translateChannelTypeLabel } from '~/data/channels/labels'
import { Badge } from '~/kit/feedback/badge'
import { NameGroup } from '~/kit/lists/items/name-group'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { Thumbnail } from '~/kit/media/thumbnail'
import { cssColorOf } from '~/kit/styles/color'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { itemCount } from '~/platform/texts/item-count'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import { ChannelCard, ChannelGroupCard, markOf } from './channel-card'
import {
  ChannelRecordList,
  type ChannelListProps,
  type ListedRecord,
  type ChannelRecordKind,
} from './channel-record-list'
import * as styles from './channel-list.css'
import { ChannelThumbnail } from './channel-thumbnail'
import { ChannelUsageIcons } from './channel-usage-icons'

export const ChannelList = (properties: ChannelListProps<Channel>) => (
  <ChannelRecordList {...properties} kind={channels} aria-label={t('COMMON.RESOURCES.CHANNELS', 'Channels')} />
)

export const ChannelGroupList = (properties: ChannelListProps<ChannelGroup>) => (
  <ChannelRecordList
    {...properties}
    kind={groups}
    aria-label={t('COMMON.RESOURCES.CHANNEL_GROUPS', 'Channel groups')}
  />
)

const channels: ChannelRecordKind<Channel> = {
  ...channelActionHelper,
  getMenu: channelHelper.getChannelContextMenu,
  mayChoose: channelHelper.mayChoose,
  findPage: channelHelper.findPage,
  card: ({ item }) => <ChannelCard channel={item.record} />,
  getColumns: () => [
    { name: 'thumbnail', template: ({ item }) => <ChannelThumbnail channel={item.record} /> },
    nameColumn(({ record }) => markOf(record)),
    {
      name: 'type',
      label: t('COMMON.LABELS.TYPE', 'Type'),
      sortable: true,
      template: ({ item }) => translateChannelTypeLabel(item.record.type),
    },
    updatedColumn(),
    {
      name: 'channelGroups',
      label: t('CHANNELS.LABELS.GROUP', 'Channel Group'),
      template: ({ item }) => <GroupNames groups={item.record.channelGroups} />,
      cellClass: 'hide-column-sm',
    },
    publishColumn(),
  ],
}

const groups: ChannelRecordKind<ChannelGroup> = {
  ...channelGroupActionHelper,
  getMenu: channelGroupHelper.getChannelGroupContextMenu,
  mayChoose: (group) => (group ? channelGroupHelper.mayPublish(group) : permissionHelper.isChannelGroupPublisher()),
  findPage: channelGroupHelper.findPage,
  card: ({ item }) => <ChannelGroupCard group={item.record} />,
  getColumns: () => [
    {
      name: 'thumbnail',
      template: ({ item: { record } }) => (
        <Thumbnail
          imageSrc={getChannelGroupPicture(record)}
          kind="channel-group"
          iconColor={record.backgroundColor && cssColorOf(record.backgroundColor)}
          size={40}
        />
      ),
    },
    nameColumn(() => undefined),
    {
      name: 'channelCount',
      label: t('COMMON.RESOURCES.CHANNELS', 'Channels'),
      template: ({ item }) => itemCount(item.record.channels.length, 'channel'),
    },
    updatedColumn(),
    publishColumn(),
  ],
}

type Column<Item> = TableColumn<ListedRecord<Item>>

const nameColumn = <Item,>(findMark: (item: ListedRecord<Item>) => string | undefined): Column<Item> => ({
  name: 'name',
  label: t('COMMON.LABELS.NAME', 'Name'),
  sortable: true,
  template: ({ item }) => {
    const mark = findMark(item)
    return (
      <span className={styles.nameCell}>
        <bdi className={styles.name}>{readableName(item.name)}</bdi>
        {mark && (
          <Badge isPlain className={styles.mark}>
            {mark}
          </Badge>
        )}
      </span>
    )
  },
})

const updatedColumn = <Item extends { updatedAt?: string }>(): Column<Item> => ({
  name: 'updatedAt',
  label: t('COMMON.LABELS.LAST_UPDATED', 'Last Updated'),
  sortable: true,
  template: ({ item }) => timeago(item.record.updatedAt),
  cellClass: 'hide-column-xs',
})

const publishColumn = <Item extends Channel | ChannelGroup>(): Column<Item> => ({
  name: 'publishTo',
  label: t('CHANNELS.LABELS.PUBLISHED_TO', 'Published To'),
  template: ({ item }) => <ChannelUsageIcons published={item.record} />,
  cellClass: 'hide-column-sm',
})

/** Those that people publish lead to their pages. */
function GroupNames({ groups: memberships }: { groups: Channel['channelGroups'] }) {
  if (memberships.length === 0) return '-'
  const items = memberships.map(({ id, name }) => ({
    name,
    href: permissionHelper.isChannelGroupPublisher(id) ? routerService.getHref('channels.group', { id }) : null,
  }))
  return <NameGroup title={t('COMMON.RESOURCES.CHANNEL_GROUPS', 'Channel groups')} items={items} />
}
