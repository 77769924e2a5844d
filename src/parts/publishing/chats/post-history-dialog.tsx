import { Copy, Trash2 } from 'lucide-react'
import { useRef } from 'react'
import type { AppPublishingTargetMessage } from '~/data/publishing/app-publishing'
import { nameOfChat } from '~/data/publishing/chat-settings'
import { publishingService } from '~/data/publishing/publishing-service'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { SearchableTable } from '~/kit/lists/table/searchable-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { RecordIcon } from '~/parts/records/record-icon'
import { tableHelper } from '~/parts/records/table-options'
import type { DialogProps } from '~/platform/dialogs'
import { criteriaHelper } from '~/platform/requests/criteria'
import { getContentPreviewUrl } from '~/platform/requests/media-addresses'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'

interface MessageRow extends AppPublishingTargetMessage {
  id: string
  name?: string
  displayName: string
}

/** What the chats of a channel were told. People post it again there, or take it back. */
export default function RazPostHistoryModal({ resolve }: DialogProps<'razPostHistoryModal'>) {
  const { channel, isReadOnly = false } = resolve
  const table = useRef<TableApi<MessageRow>>(null)
  // Without them the list can still be read and searched.
  const { result: chats, hasFailed } = useLoaded(() =>
    publishingService
      .getAppPublishingTargets(criteriaHelper.withFilters({ maxResults: 100 }, { channelid: channel.id }))
      .map(({ items }) => items),
  )
  const readMessages = (criteria: ListCriteria) =>
    publishingService
      .getPostHistory(criteriaHelper.withFilters(criteria, { channelid: channel.id, includedeletedmessage: false }))
      .map(({ items, size }) => ({ size, items: items.map(toRow) }))

  const act = async (rows: MessageRow[], action: string) => {
    const ids = rows.map(({ messageReferenceId }) => messageReferenceId)
    const command = action === 'repost' ? publishingService.repost(ids) : publishingService.deletePost(ids)
    if (!(await tellOutcome(command))) return
    // Who is posted again has a new message, so nothing of what is ticked is there any more.
    table.current?.toggleCheckAll(false)
    void table.current?.reloadData()
  }

  return (
    <>
      <ModalHeader>{t('PUBLISHING.CHATS.HISTORY', 'What was posted')}</ModalHeader>
      <ModalBody isTall>
        {!chats && !hasFailed ? (
          <Skeleton height={240} />
        ) : (
          <SearchableTable<MessageRow>
            ref={table}
            options={{
              searchPlaceholder: t('COMMON.ACTIONS.SEARCH', 'Search'),
              typeLabel: 'message',
              filters: [
                { name: 'contenttype', items: getContentTypes() },
                {
                  name: 'targetid',
                  items: [
                    { label: t('PUBLISHING.HISTORY.ALL_CHATS', 'All chats'), value: 'all' },
                    ...(chats ?? []).map((chat) => ({ label: nameOfChat(chat), value: chat.id })),
                  ],
                },
              ],
              onActionMenuItemClick: isReadOnly ? undefined : (row, action) => void act([row], action),
              onGroupActionMenuItemClick: isReadOnly ? undefined : (rows, action) => void act(rows, action),
              tableOptions: {
                ...tableHelper.getBasicTableOptions<MessageRow>(),
                'aria-label': t('PUBLISHING.CHATS.HISTORY', 'What was posted'),
                columns: getColumns(),
                showHeader: true,
                sortable: true,
                sortOrder: '-createdAt',
                checkBox: isReadOnly ? 'none' : 'onhover',
                actionMenus: getMenu(),
                groupActionMenus: getMenu(),
                retrieveItemsAsync: readMessages,
                emptyState: (
                  <EmptyState
                    text={t('PUBLISHING.HISTORY.NONE', 'Nothing of this channel was posted to a chat yet.')}
                  />
                ),
              },
            }}
          />
        )}
      </ModalBody>
    </>
  )
}

const toRow = (message: AppPublishingTargetMessage): MessageRow => ({
  ...message,
  id: message.messageReferenceId,
  name: message.contentName,
  displayName: nameOfChat({ ...message, targetName: message.targetName ?? '' }),
})

const getMenu = (): MenuGroup[] => [
  {
    header: 'action',
    showHeader: false,
    items: [
      { value: 'repost', label: t('PUBLISHING.HISTORY.REPOST', 'Repost'), icon: Copy },
      { value: 'remove', label: t('PUBLISHING.HISTORY.REMOVE', 'Remove post'), icon: Trash2 },
    ],
  },
]

const getContentTypes = () => [
  { label: t('PUBLISHING.HISTORY.ALL_TYPES', 'All content types'), value: 'all' },
  { label: t('PUBLISHING.CHAT.CARDS', 'Cards'), value: 'card' },
  { label: t('PUBLISHING.CHAT.IMAGES', 'Images'), value: 'image' },
  { label: t('PUBLISHING.CHAT.VIDEOS', 'Videos'), value: 'video' },
]

const getColumns = (): TableColumn<MessageRow>[] => [
  {
    name: 'thumbnail',
    template: ({ item: { contentId } }) => (
      <RecordIcon kind="content" icon={{ thumbnailURL: contentId ? getContentPreviewUrl(contentId) : null }} />
    ),
  },
  {
    name: 'contentName',
    label: t('COMMON.LABELS.NAME', 'Name'),
    sortable: true,
    template: ({ item }) => <bdi>{readableName(item.contentName)}</bdi>,
  },
  {
    name: 'createdAt',
    label: t('PUBLISHING.HISTORY.POSTED_ON', 'Posted on'),
    sortable: true,
    template: ({ item }) => timeago(item.createdAt),
  },
  {
    name: 'targetName',
    label: t('PUBLISHING.HISTORY.POSTED_TO', 'Posted to'),
    sortable: true,
    template: ({ item }) => (
      <bdi>
        {item.displayName}
        {item.appName && ` · ${item.appName}`}
      </bdi>
    ),
  },
]
