import { useRef } from 'react'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { translateContentType } from '~/data/library/labels'
import type { ContentAllocation } from '~/data/library/library'
import { libraryService } from '~/data/library/library-service'
import { NameGroup } from '~/kit/lists/items/name-group'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { SearchableTable } from '~/kit/lists/table/searchable-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import type { ContentRow } from '~/parts/records/record-columns'
import { tableHelper } from '~/parts/records/table-options'
import { getContentPreviewUrl } from '~/platform/requests/media-addresses'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { useReloadOnChange } from '../use-reload-on-change'

interface Row extends ContentRow {
  channels?: ContentAllocation['channelSources']
}

/** What a display gets to play, each with the channels that bring it. */
export function ContentsForm({ deviceId }: { deviceId: string }) {
  const table = useRef<TableApi<Row>>(null)
  useReloadOnChange(table)
  const tableOptions = tableHelper.getContentTableOptions(['thumbnail', 'name', 'contentType'])
  return (
    <SearchableTable<Row>
      ref={table}
      options={{
        searchPlaceholder: t('PUBLISHING.CONTENTS.SEARCH', 'Search contents by name'),
        typeLabel: 'content',
        tableOptions: {
          ...tableOptions,
          // A phone has room for all of them.
          columns: [...tableOptions.columns.map((column) => ({ ...column, cellClass: undefined })), channelsColumn],
          'aria-label': t('PUBLISHING.TABS.CONTENTS', 'Contents'),
          retrieveItemsAsync: (criteria: ListCriteria) =>
            libraryService
              .getContentAllocations(deviceId, 'device', criteria)
              .map(({ items, size }) => ({ size, items: items.map(toRow) })),
          emptyState: (
            <EmptyState
              imageSrc="images/smcta/no-content.svg"
              text={t('PUBLISHING.CONTENTS.NONE', 'No channel brings anything to this display yet.')}
            />
          ),
        },
      }}
    />
  )
}

const toRow = ({ contentId, contentName, contentType, channelSources }: ContentAllocation): Row => ({
  id: contentId,
  name: readableName(contentName),
  contentType: translateContentType(contentType).label,
  icon: { thumbnail: getContentPreviewUrl(contentId) },
  channels: channelSources,
})

const channelsColumn: TableColumn<Row> = {
  name: 'channels',
  template: ({ item: { channels = [] } }) => (
    <NameGroup
      title={t('COMMON.RESOURCES.CHANNELS', 'Channels')}
      items={channels.map((channel) => ({
        name: channel.name,
        onClick: () =>
          void modalHelper.openProfileModal({ type: 'channel', id: channel.id, name: channel.name, channel }),
      }))}
    />
  ),
}
