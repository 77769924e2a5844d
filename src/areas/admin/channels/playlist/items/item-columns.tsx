import { Folder } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { translateContentType } from '~/data/library/labels'
import { Badge } from '~/kit/feedback/badge'
import { Icon } from '~/kit/icons/icon'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { Thumbnail } from '~/kit/media/thumbnail'
import { kindNameOf, lookOf } from '~/parts/library/content-kinds'
import { PlayoutPropertiesPopover } from '~/parts/playlists/playout-popover'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { useSeenAnswerTo } from '../seen-answers'
import { RazApprovalPopover } from './approval/approval-popover'
import { findShownChange, itemApproval } from './approval/approvals'
import { statusWord } from './approval/request-texts'
import type { ItemChanges } from './item-changes'
import * as styles from './item-cells.css'
import type { ItemsStore } from './items-store'
import type { PlaylistRow } from './playlist-row'
import { PublishedMessages } from './published-messages'

export interface ListTools {
  store: ItemsStore
  changes: ItemChanges
}

type Column = TableColumn<PlaylistRow>

interface Offered {
  /** Whether chats outside hear of the channel. */
  hasChats: boolean
  /** Whether somebody has asked for something. */
  hasRequests: boolean
}

/** On a phone they make a card: picture and name first, the rest below. */
export function getPlaylistColumns(tools: ListTools, { hasChats, hasRequests }: Offered): Column[] {
  const { store, changes } = tools
  return [
    {
      name: 'thumbnail',
      template: ({ item }) => (
        <span className={item.disabled ? styles.pictureOff : ''}>
          <Thumbnail imageSrc={item.thumbnailURL} kind={lookOf(item).standIn} size={48} />
        </span>
      ),
    },
    {
      name: 'name',
      label: t('COMMON.LABELS.NAME', 'Name'),
      template: ({ item }) => <ItemName item={item} folderName={store.folderOf(item)?.name} />,
    },
    {
      name: 'type',
      label: t('COMMON.LABELS.TYPE', 'Type'),
      cellClass: 'hide-column-sm',
      width: 110,
      template: ({ item }) => <span className={item.disabled ? styles.off : ''}>{kindNameOf(item)}</span>,
    },
    {
      name: 'playout-properties',
      label: t('PLAYLISTS.ITEMS.HOW', 'How it plays'),
      width: 170,
      cellClass: styles.lowCell,
      template: ({ item }) => (
        <PlayoutPropertiesPopover
          item={item}
          zone={store.state.part.zone}
          channel={store.state.part.playlistChannel}
          onClick={store.state.pendingApprovalsView ? () => void changes.openPlayoutPropertiesModal(item) : undefined}
        />
      ),
    },
    ...(hasChats ? [publishedColumn(tools)] : []),
    ...(hasRequests
      ? [approvalColumn(tools, ({ type, name }) => `${translateContentType(type).label.toLowerCase()} '${name}'`)]
      : []),
  ]
}

export const getTickerColumns = (tools: ListTools, { hasRequests }: Pick<Offered, 'hasRequests'>): Column[] => [
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    template: ({ item }) => (
      <span className={`${styles.words} ${item.disabled ? styles.off : ''}`}>
        <bdi className={styles.name}>{readableName(item.name)}</bdi>
        <bdi className={styles.tickerText}>{item.contentDescription}</bdi>
      </span>
    ),
  },
  ...(hasRequests ? [approvalColumn(tools, ({ name }) => `ticker '${name}'`)] : []),
]

const ItemName = ({ item, folderName }: { item: PlaylistRow; folderName: string | undefined }) => (
  <span className={`${styles.words} ${item.disabled ? styles.off : ''}`}>
    <bdi className={styles.name}>{readableName(item.name)}</bdi>
    {(folderName !== undefined || item.disabled) && (
      <span className={styles.second}>
        {item.disabled && t('PLAYLISTS.ITEMS.DISABLED', 'Doesn’t play')}
        {folderName !== undefined && (
          <>
            <Icon path={Folder} size={14} />
            <bdi>{folderName}</bdi>
          </>
        )}
      </span>
    )}
  </span>
)

const publishedColumn = ({ store, changes }: ListTools): Column => ({
  name: 'published',
  label: t('PLAYLISTS.CHATS.COLUMN', 'Chats'),
  width: 72,
  cellClass: styles.lowCell,
  template: ({ item }) => (
    <PublishedMessages
      item={item}
      onCommand={store.state.pendingApprovalsView ? (command) => void changes.tellChats(item, command) : undefined}
    />
  ),
})

const approvalColumn = (tools: ListTools, nameOf: (item: PlaylistRow) => string): Column => ({
  name: 'Notification',
  label: t('APPROVALS.LABELS.STATUS', 'Approval'),
  width: 120,
  cellClass: styles.lowCell,
  template: ({ item }) => <ItemApproval {...tools} item={item} name={nameOf(item)} />,
})

const ItemApproval = observer(function ItemApproval({
  store,
  changes,
  item,
  name,
}: ListTools & { item: PlaylistRow; name: string }) {
  const { isApprover, pendingApprovalsView, part } = store.state
  const channelId = part.playlistChannel.id
  const change = pendingApprovalsView ? findShownChange(item, store.folderOf(item), isApprover) : undefined
  useSeenAnswerTo(item, change !== undefined)
  if (!change) return null
  return (
    <RazApprovalPopover
      name={name}
      approval={change}
      isApprover={isApprover}
      {...itemApproval(item, channelId, changes)}
    >
      <ApprovalFlag status={change.status} />
    </RazApprovalPopover>
  )
})

const { Approved, Declined } = RAZEnums.ChangeSetStatus

export const ApprovalFlag = ({ status }: { status: string }) => (
  <Badge tone={status === Approved ? 'good' : status === Declined ? 'bad' : 'warn'}>{statusWord(status)}</Badge>
)
