/*
 * Draws the items of a playlist, or of one zone, with the tools to add, sort, filter, approve and
 * change them. Channel and playlist come from the open channel and are passed into one store,
 * which is shared with the bars, the chips and the table. The table fetches its pages through that
 * store, while menus send rows and the name of an action to the changes made for the same store.
 * After an item was opened, the rows are fetched again and the playlist is read anew, which flows
 * back into the store as new props.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useMemo, useState } from 'react'
import { postNotificationService } from '~/data/notifications/post-notification-service'
import { isSingleContentZone } from '~/data/playlists/channel-zones'
import type { FullZone } from '~/data/playlists/device-template'
import { deviceTemplateHelper } from '~/data/playlists/device-template-helper'
import { publishingService } from '~/data/publishing/publishing-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { BatchBar } from '~/kit/lists/selection/batch-bar'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ItemTable } from '~/kit/lists/table/item-table'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { modalService } from '~/platform/dialogs'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { featureService } from '~/platform/features/feature-service'
import { change } from '~/platform/records'
import { criteriaHelper } from '~/platform/requests/criteria'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import { useOpenChannel } from '../../editor/open-channel'
import { openItem } from '../open-item'
import { AddMenu } from './add-menu'
import { ApprovalBar } from './approval/approval-bar'
import { DefaultPlayout } from './default-playout'
import { FolderChips } from './folder-chips'
import { createItemChanges } from './item-changes'
import { getPlaylistColumns, getTickerColumns, type ListTools } from './item-columns'
import { getGroupContextMenu } from './item-menus'
import { createItemsStore, itemsPerPage, type ItemsStore } from './items-store'
import * as styles from './items-table.css'
import type { PlaylistPart, PlaylistRow } from './playlist-row'
import { playlistTableHelper } from './playlist-table-helper'
import { SortMenu } from './sort-menu'

interface Props {
  /** Nothing for a channel that has only one list. */
  zone?: FullZone
}

/** What a channel plays, or one part of its screen: people fill it, put it in order, and say how and when each plays. */
export const PlaylistItemsTable = observer(function PlaylistItemsTable({ zone }: Props) {
  const { id, shown: channel, playlist } = useOpenChannel()
  const { item: playlistChannel, read } = playlist
  if (!playlistChannel) return null
  const part = { channel, playlistChannel, zone, onPlaylistChannelUpdate: read }
  // Another channel or zone gets a new key and so a new store. Without it, ticks and filters of
  // the former list would stay, because the state below is created once per mount.
  return <ItemsOfPart key={`${id} ${zone?.zoneId}`} {...part} />
})

const ItemsOfPart = observer(function ItemsOfPart(part: PlaylistPart) {
  const { channel, playlistChannel, zone, onPlaylistChannelUpdate } = part
  // The function runs on the first render only. Later versions of the part reach the store through
  // take, so ticks and pages survive when the playlist is read again.
  const [tools] = useState(() => {
    const store = createItemsStore(part)
    return { store, changes: createItemChanges(store) }
  })
  const { store } = tools
  const { isTickerZone, pendingPosts } = store.state

  useEffect(() => store.follow(), [store])
  // Lists the four members because the props object is a new one at each render; depending on it
  // would hand the part over every time.
  useEffect(
    () => store.take({ channel, playlistChannel, zone, onPlaylistChannelUpdate }),
    [store, channel, playlistChannel, zone, onPlaylistChannelUpdate],
  )

  const resolutionInfo = isTickerZone ? '' : deviceTemplateHelper.getPlaylistZoneResolutionInfo(zone)
  return (
    <div className={styles.list}>
      <ApprovalBar {...tools} />
      <div className={wrappingRow}>
        <AddMenu store={store} />
        <SortMenu {...tools} />
        {!isTickerZone && <DefaultPlayout {...tools} />}
      </div>
      <FolderChips {...tools} />
      {resolutionInfo && <p className={styles.hint}>{resolutionInfo}</p>}
      {pendingPosts.length > 0 && (
        <p className={styles.notice} role="status">
          {t('PLAYLISTS.ITEMS.POSTS_COMING', '{{posts}} on the way. What is ready comes into the list by itself.', {
            posts: itemCount(pendingPosts.length, 'post'),
          })}
        </p>
      )}
      <Items {...tools} />
    </div>
  )
})

/**
 * Rows can be dragged only in the view with pending changes, with custom sorting, and while
 * editorSortDisabled is false. That view also decides whether checkboxes show. Ticking a box by
 * hand empties selectedFolders, since the selection then no longer matches what the folder chips
 * had ticked.
 */
const Items = observer(function Items(tools: ListTools) {
  const { store, changes } = tools
  const { pendingApprovalsView, isTickerZone, editorSortDisabled, sorting, hasRequests } = store.state
  const hasChats = useHasChats(store)
  useMayMail(store)
  // The tools are a new object at each render but carry the same store and changes, so columns may
  // keep an older one. Just these three facts decide which columns there are.
  const columns = useMemo(
    () =>
      isTickerZone ? getTickerColumns(tools, { hasRequests }) : getPlaylistColumns(tools, { hasChats, hasRequests }),
    // oxlint-disable-next-line react/exhaustive-deps -- they stay the same as long as the list is there
    [isTickerZone, hasChats, hasRequests],
  )
  const open = async (row: PlaylistRow) => {
    // Read from the store at the moment of the click, so that a dialog gets the latest playlist.
    const { channel, playlistChannel: playlist, zone } = store.state.part
    const answer = isTickerZone
      ? await playlistTableHelper.openCreateTickerModal(playlist, zone?.zoneId, row)
      : await openItem(row, { channel, playlist, zone, isSingle: isSingleContentZone(zone) })
    // So long it takes until the playlist hears that a content is gone.
    if (answer === 'delete') await new Promise((resolve) => setTimeout(resolve, 1000))
    // Happens after any answer, also when nothing was changed. The rows and the playlist's own
    // counts are separate requests, so both are needed.
    void store.refresh()
    store.state.part.onPlaylistChannelUpdate()
  }
  // Serves the menu of a single row, which passes an array of one, as well as the bar for all that
  // is ticked.
  const act = createActions(tools)
  return (
    <>
      <ItemTable
        ref={store.table}
        aria-label={t('PLAYLISTS.ITEMS.LIST', 'What it plays')}
        columns={columns}
        showHeader
        paging={{ type: 'paged', itemsPerPage }}
        retrieveItemsAsync={store.getItems}
        onCountChange={(totalItems) => change(store.state, { totalItems })}
        selection={store.selection}
        onCheckBoxItemClick={() => change(store.state, { selectedFolders: [] })}
        checkBox={pendingApprovalsView ? 'onhover' : 'none'}
        dragSort={pendingApprovalsView && !editorSortDisabled && sorting === RAZEnums.Sorting.Custom}
        sortOrderChanged={changes.placeAt}
        onItemClick={(row) => void open(row)}
        onActionMenuItemClick={(row, action) => act([row], action)}
        emptyState={<NothingPlays store={store} />}
      />
      <Batch store={store} onAction={act} />
    </>
  )
})

/**
 * How to fill the list is told only in the view with pending changes; the other one shows just the
 * title.
 */
const NothingPlays = observer(function NothingPlays({ store }: { store: ItemsStore }) {
  const { pendingApprovalsView, isTickerZone } = store.state
  const howToFill = isTickerZone
    ? t('PLAYLISTS.ITEMS.NO_TEXTS_HINT', 'Add a text, and it runs along the screen.')
    : t(
        'PLAYLISTS.ITEMS.NONE_HINT',
        'Add pictures, videos or cards, or a whole folder with all that ever comes into it.',
      )
  return (
    <EmptyState
      imageSrc="images/lgcta/guy-falling-into-a-box.svg"
      title={t('PLAYLISTS.ITEMS.NONE', 'Nothing plays here yet')}
      text={pendingApprovalsView ? howToFill : undefined}
    />
  )
})

/** For all that is ticked, on whatever page. */
const Batch = observer(function Batch({
  store,
  onAction,
}: {
  store: ItemsStore
  onAction: (rows: PlaylistRow[], action: string) => void
}) {
  const { selection } = store
  // With nothing ticked there is no bar. Otherwise its entries are worked out from all ticked rows
  // together, so they change with the selection.
  if (selection.size === 0) return null
  return (
    <BatchBar
      selection={selection}
      entries={getGroupContextMenu(selection.getItems(), store.menuFacts())}
      onAction={onAction}
    />
  )
})

/**
 * Takes the tools first and gives back the handler, which looks up an action by the name its menu
 * entry carries. A new entry in a menu needs the same name here.
 */
const createActions =
  ({ store, changes }: ListTools) =>
  (rows: PlaylistRow[], action: string): void => {
    // Playout, mute and unmute work on one row, the first. With no rows it is undefined, and those
    // three do nothing.
    const [row] = rows
    const { channel, playlistChannel } = store.state.part
    // Functions, so that building the table of actions starts none of them.
    const actions: Record<string, () => unknown> = {
      moveToTop: () => changes.moveToTop(rows),
      moveToBottom: () => changes.moveToBottom(rows),
      playout: () => row && changes.openPlayoutPropertiesModal(row),
      enable: () => changes.setDisabled(rows, false),
      disable: () => changes.setDisabled(rows, true),
      sendEmail: () =>
        modalService.open({
          component: 'sendEmailModal',
          size: 'send-email-modal',
          resolve: { model: { items: rows, channel, playlistChannel } },
        }),
      mute: () => row && changes.mute(row),
      unmute: () => row && changes.unmute(row),
      remove: () => changes.remove(rows),
    }
    // A name that isn't listed is ignored. Nobody waits for the result, so an action has to report
    // its own failures.
    void actions[action]?.()
  }

/** Whether chats outside hear of what plays here. */
function useHasChats({ state }: ItemsStore): boolean {
  // Asks for 0 entries because the total size is enough. A channel without zones sends no zoneId
  // of its own.
  const { playlistChannel, zone } = state.part
  const { result = 0 } = useLoaded(() =>
    publishingService
      .getAppPublishingTargets(
        criteriaHelper.withFilters({ maxResults: 0 }, { channelid: playlistChannel.id, zoneId: zone?.zoneId }),
      )
      .map(({ size }) => size),
  )
  // Until the count is there it is taken as 0, so the answer is no at first. When it turns to yes,
  // the columns are built again.
  return result > 0
}

/** Only some may send mails about posts. */
function useMayMail({ state }: ItemsStore): void {
  // Where the feature is off, the second question isn't asked. The outcome goes into the store's
  // state instead of being returned, and undefined counts as no.
  useLoaded(
    async () =>
      featureService.isFeatureSupported(PlatformEnums.Features.ChannelEmailNotification) &&
      postNotificationService.getIfUserCanSendEmailDaily(),
    (mayMail = false) => change(state, { mayMail }),
  )
}
