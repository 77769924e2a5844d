import { Layers2, TriangleAlert } from 'lucide-react'
import { useRef } from 'react'
import { getChannelGroupPicture, getChannelPicture } from '~/data/channels/channel-picture'
import { readChannelType } from '~/data/channels/labels'
import { modalHelper } from '~/data/dialogs/modal-helper'
import type { ReachedSource } from '~/data/publishing/editor-source'
import { publishingService } from '~/data/publishing/publishing-service'
import type { PublishingSource } from '~/data/publishing/publishing-source'
import { Icon } from '~/kit/icons/icon'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { SearchableTable } from '~/kit/lists/table/searchable-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import type { ChannelRow } from '~/parts/records/record-columns'
import { tableHelper } from '~/parts/records/table-options'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { readableName } from '~/platform/texts/names'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { useReloadOnChange } from '../use-reload-on-change'
import * as styles from './channel-form.css'

export interface ChannelFormOptions {
  /** Where a display plays by itself whatever it gets, it can play playlists only. */
  disableNonPlaylist?: boolean
}

interface Props {
  source: ReachedSource
  /** Whether it lists channels, or groups of them. */
  kind: 'channel' | 'channelgroup'
  options?: ChannelFormOptions
}

interface Row extends ChannelRow {
  /** The groups that bring the channel here. */
  memberTooltip?: string
  infoTooltip?: string
}

/** The channels, or the groups of them, that reach a display, a place, a person or a group of those. */
export function RazPublishingFormChannel({ source: { id, type }, kind, options }: Props) {
  const table = useRef<TableApi<Row>>(null)
  useReloadOnChange(table)

  const isOfChannels = kind === 'channel'
  const title = isOfChannels
    ? t('COMMON.RESOURCES.CHANNELS', 'Channels')
    : t('COMMON.RESOURCES.CHANNEL_GROUPS', 'Channel groups')
  const readRows = (criteria: ListCriteria) => {
    const filters = { targettype: type, sourcetypes: kind, resolvemembership: true, includesourceobject: 'true' }
    return publishingService
      .getSources(id, criteriaHelper.withFilters(criteria, filters))
      .map(({ items, size }) => ({ size, items: items.map((item) => toRow(item, options)) }))
  }
  const tableOptions = tableHelper.getChannelTableOptions(isOfChannels ? ['thumbnail', 'name', 'type'] : [])
  return (
    <SearchableTable<Row>
      ref={table}
      options={{
        searchPlaceholder: isOfChannels
          ? t('PUBLISHING.CHANNELS.SEARCH', 'Search channels by name')
          : t('PUBLISHING.CHANNELS.SEARCH_GROUPS', 'Search channel groups by name'),
        typeLabel: isOfChannels ? 'channel' : 'channel group',
        tableOptions: {
          ...tableOptions,
          // A phone has room for all of them.
          columns: [...tableOptions.columns.map((column) => ({ ...column, cellClass: undefined })), notes],
          'aria-label': title,
          retrieveItemsAsync: readRows,
          emptyState: <EmptyState imageSrc="images/smcta/no-channels.svg" text={getEmptyText(type, isOfChannels)} />,
        },
      }}
    />
  )
}

function toRow(
  { channelId, name, channel, channelGroup, memberOf }: PublishingSource,
  options?: ChannelFormOptions,
): Row {
  const type = readChannelType(channel?.type)
  const isSilent = Boolean(channel && options?.disableNonPlaylist && type !== RAZEnums.ChannelType.Playlist)
  const groups = memberOf.map((group) => group.name)
  return {
    id: channelId,
    name: readableName(name),
    channel: { type: channel?.type ?? RAZEnums.ChannelType.Playlist },
    icon: { thumbnail: channel ? getChannelPicture(channel) : channelGroup && getChannelGroupPicture(channelGroup) },
    disabled: isSilent,
    ...(groups.length > 0 && {
      memberTooltip: t('PUBLISHING.CHANNELS.THROUGH', 'In {{groups}}', { groups: arrayToLabel(groups) }),
    }),
    ...(isSilent && {
      infoTooltip: t(
        'PUBLISHING.CHANNELS.ONLY_PLAYLISTS',
        'Doesn’t play here: the display plays by itself, and so only playlists.',
      ),
    }),
    onItemClick: () =>
      void modalHelper.openProfileModal(
        channel
          ? { type: 'channel', id: channelId, name, channel }
          : { type: channelGroup ? 'channelgroup' : 'channel', id: channelId, name },
      ),
  }
}

/** Words rather than signs with a tooltip: nothing hovers on a phone. */
const notes: TableColumn<Row> = {
  name: 'info',
  width: '2fr',
  template: ({ item: { memberTooltip, infoTooltip } }) =>
    (memberTooltip || infoTooltip) && (
      <span className={styles.notes}>
        {infoTooltip && (
          <span className={styles.warning}>
            <Icon path={TriangleAlert} size={16} /> {infoTooltip}
          </span>
        )}
        {memberTooltip && (
          <span className={styles.note}>
            <Icon path={Layers2} size={16} /> <bdi>{memberTooltip}</bdi>
          </span>
        )}
      </span>
    ),
}

/** Whole sentences, since other languages bend the words for the thing. */
function getEmptyText(type: ReachedSource['type'], isOfChannels: boolean): string {
  const texts = {
    device: () => [
      t('PUBLISHING.CHANNELS.NONE_TO_DEVICE', 'No channels have been published to this display.'),
      t('PUBLISHING.CHANNELS.NO_GROUPS_TO_DEVICE', 'No channel groups have been published to this display.'),
    ],
    devicegroup: () => [
      t('PUBLISHING.CHANNELS.NONE_TO_DEVICE_GROUP', 'No channels have been published to this display group.'),
      t(
        'PUBLISHING.CHANNELS.NO_GROUPS_TO_DEVICE_GROUP',
        'No channel groups have been published to this display group.',
      ),
    ],
    user: () => [
      t('PUBLISHING.CHANNELS.NONE_TO_USER', 'No channels have been published to this user.'),
      t('PUBLISHING.CHANNELS.NO_GROUPS_TO_USER', 'No channel groups have been published to this user.'),
    ],
    usergroup: () => [
      t('PUBLISHING.CHANNELS.NONE_TO_USER_GROUP', 'No channels have been published to this user group.'),
      t('PUBLISHING.CHANNELS.NO_GROUPS_TO_USER_GROUP', 'No channel groups have been published to this user group.'),
    ],
    network: () => [
      t('PUBLISHING.CHANNELS.NONE_TO_LOCATION', 'No channels have been published to this location.'),
      t('PUBLISHING.CHANNELS.NO_GROUPS_TO_LOCATION', 'No channel groups have been published to this location.'),
    ],
  }
  return texts[type]()[isOfChannels ? 0 : 1] ?? ''
}
