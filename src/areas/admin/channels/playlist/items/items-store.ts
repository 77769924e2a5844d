import { observable, runInAction } from 'mobx'
import { createRef } from 'react'
import type { ChannelApprovalSettings } from '~/data/channels/channel-approval-mapper'
import { channelHelper } from '~/data/channels/channel-helper'
import type { PlaylistSorting } from '~/data/playlists/device-template'
import type { PlaylistItem, PlaylistPendingPost, PlaylistSource } from '~/data/playlists/playlist'
import { playlistService } from '~/data/playlists/playlist-service'
import { createSelection } from '~/kit/lists/selection/list-selection'
import type { ListAnswer, ListCriteria } from '~/kit/lists/store/list-record'
import type { TableApi } from '~/kit/lists/table/table-options'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { change } from '~/platform/records'
import { criteriaHelper } from '~/platform/requests/criteria'
import { latest } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { countRequests } from '../zones'
import { getPlaylistItemTableContextMenu } from './item-menus'
import { watchPendingPosts } from './pending-posts'
import type { PlaylistPart, PlaylistRow } from './playlist-row'

const { ApprovalAction, ChangeSetStatus, PlaylistSourceType, Sorting, ZoneType } = RAZEnums

export const itemsPerPage = 30

/** What was added directly, among the folders. */
export const directSource = 'direct'

export type ItemsStore = ReturnType<typeof createItemsStore>

/** What the parts of the list know together: which items it shows, and what somebody may do with them. */
export function createItemsStore(first: PlaylistPart) {
  const state = observable(
    {
      part: first,
      /** With the changes that wait for a yes; or else as the displays show it, and nobody changes anything. */
      pendingApprovalsView: true,
      approvalSettings: null as ChannelApprovalSettings | null,
      folderSources: [] as readonly PlaylistSource[],
      hasFolderFailure: false,
      /** Their ids. All of their items on the page are ticked. */
      selectedFolders: [] as readonly string[],
      pendingPosts: [] as readonly PlaylistPendingPost[],
      totalItems: 0,
      /** Somebody has asked for something, on a page that was on show. */
      hasItemRequests: false,
      mayMail: false,
      /** Somebody has chosen it, and the channel with it hasn't been read so far. */
      newSorting: undefined as PlaylistSorting | undefined,

      get sorting(): PlaylistSorting {
        const { zone, playlistChannel } = this.part
        return this.newSorting ?? (zone ? zone.settings?.sorting : playlistChannel.sorting) ?? Sorting.Name
      },
      get isApprover(): boolean {
        return channelHelper.mayApprove(this.part.channel)
      },
      get asksForApproval(): boolean {
        return this.approvalSettings?.approvalRequired ?? false
      },
      get hasRequests(): boolean {
        return this.hasItemRequests || this.folderSources.some(hasRequestFor(this.isApprover))
      },
      /** Requests about what this list shows. */
      get waitingCount(): number {
        return countRequests(this.part.playlistChannel, this.part.zone)
      },
      /** A new order of the whole list holds at once, so where moving takes a yes, only approvers choose one. */
      get maySort(): boolean {
        const { approvalRequired, operations } = this.approvalSettings ?? {}
        return this.isApprover || !(approvalRequired && operations?.includes(ApprovalAction.Sort))
      },
      /** To move one item in any other order means a new order for all. */
      get editorSortDisabled(): boolean {
        return !this.isApprover && this.sorting !== Sorting.Custom
      },
      get isTickerZone(): boolean {
        return this.part.zone?.type === ZoneType.Ticker
      },
    },
    undefined,
    { deep: false },
  )
  const table = createRef<TableApi<PlaylistRow>>()
  const selection = createSelection<PlaylistRow>()
  const { id } = first.playlistChannel
  const zoneIds = first.zone?.zoneId
  let pageStart = 0
  let posts: ReturnType<typeof watchPendingPosts> | undefined

  const askForFolders = latest(() =>
    playlistService.getPlaylistSources(
      id,
      criteriaHelper.withFilters(undefined, {
        type: PlaylistSourceType.Folder,
        pending: state.pendingApprovalsView,
        zoneIds,
      }),
    ),
  )
  const askForApproval = latest(() => playlistService.getChannelApprovalSettings(id))

  const store = {
    state,
    table,
    selection,

    /** The loader of the table. */
    async getItems(criteria: ListCriteria): Promise<ListAnswer<PlaylistRow>> {
      const { start = 0 } = criteria
      const asked = criteriaHelper.withFilters(criteria, { zoneIds, includepublishingmessages: 'true' })
      const { items, size } = await (state.pendingApprovalsView
        ? playlistService.getPlaylistItems(id, true, asked)
        : playlistService.getPlaylistPreview(id, asked))
      // On another page, other items belong to the chosen folders.
      if (start !== pageStart) change(state, { selectedFolders: [] })
      pageStart = start
      if (items.some(hasRequestFor(state.isApprover))) change(state, { hasItemRequests: true })
      return { items: items.map((item, place) => makeRow(item, start + place)), totalItems: size }
    },

    async readFolders(): Promise<void> {
      try {
        const { items } = await askForFolders()
        change(state, { folderSources: items, hasFolderFailure: false })
      } catch {
        change(state, { hasFolderFailure: true })
      }
    },

    async readApproval(): Promise<void> {
      try {
        change(state, { approvalSettings: await askForApproval() })
      } catch {
        notificationHelper.showError(t('PLAYLISTS.ERRORS.APPROVALS', 'Error retrieving channel approvals.'))
      }
    },

    /** While the list is on the page. The table reads the rows itself. Answers how to stop. */
    follow(): () => void {
      void store.readFolders()
      void store.readApproval()
      posts = watchPendingPosts({
        channelId: id,
        onChange: (pendingPosts) => change(state, { pendingPosts }),
        onArrival: () => void store.refresh(),
      })
      return posts.stop
    },
    async refresh(): Promise<void> {
      void store.readFolders()
      void store.readApproval()
      posts?.check()
      await store.reloadRows()
    },
    /** The page on show. */
    reloadRows: async (): Promise<void> => table.current?.reloadData(),

    /** Answers how to show what has come since then, wherever the order has put it. */
    watchForNews(): () => Promise<void> {
      const readItems = () => playlistService.getAllPlaylistItems(id).catch(() => [])
      const earlier = readItems()
      return async () => {
        const known = new Set((await earlier).map((item) => item.id))
        const [first] = (await readItems())
          .filter((item) => !known.has(item.id) && (!zoneIds || item.zoneId === zoneIds))
          .toSorted((one, other) => one.position - other.position)
        // Whoever is about to do something with other rows keeps them in sight.
        if (!first || known.size === 0 || selection.size > 0) return
        await table.current?.reloadData(Math.ceil(first.position / itemsPerPage))
        table.current?.showItem(first.id)
      }
    },

    /** Takes the channel as it was read again. */
    take(part: PlaylistPart): void {
      const { playlistChannel } = state.part
      change(state, { part })
      if (part.playlistChannel !== playlistChannel) change(state, { newSorting: undefined })
      if (part.playlistChannel.updatedAt !== playlistChannel.updatedAt) void store.refresh()
    },

    show(pendingApprovalsView: boolean): void {
      if (pendingApprovalsView === state.pendingApprovalsView) return
      selection.clear()
      change(state, { pendingApprovalsView, selectedFolders: [] })
      void store.readFolders()
      void table.current?.reloadData(1)
    },

    folderOf: ({ sourceId }: Pick<PlaylistItem, 'sourceId'>): PlaylistSource | undefined =>
      state.folderSources.find((folder) => folder.id === sourceId),

    /**
     * Ticks what a folder has brought, as far as it is on the page. Ticks outlive pages, so the others go first: nobody
     * should remove what they don't see.
     */
    toggleFolder(folderId: string): void {
      const { selectedFolders } = state
      const chosen = selectedFolders.includes(folderId)
        ? selectedFolders.filter((one) => one !== folderId)
        : [...selectedFolders, folderId]
      const isChosen = ({ sourceId, sourceType }: PlaylistRow) =>
        chosen.includes(sourceType === PlaylistSourceType.Folder ? sourceId : directSource)
      runInAction(() => {
        change(state, { selectedFolders: chosen })
        selection.clear()
        selection.tick((table.current?.getItems() ?? []).filter(isChosen), true)
      })
    },
    /** Other items will come from it, or none. */
    untickFolder(folderId: string): void {
      change(state, { selectedFolders: state.selectedFolders.filter((one) => one !== folderId) })
      selection.tick(
        selection.getItems().filter(({ sourceId }) => sourceId === folderId),
        false,
      )
    },
  }

  const makeRow = (item: PlaylistItem, _index: number): PlaylistRow => ({
    ...item,
    _index,
    get _ActionMenu(): readonly MenuGroup[] {
      return state.pendingApprovalsView
        ? getPlaylistItemTableContextMenu(this, { ...menuFacts(), folderName: store.folderOf(this)?.name })
        : []
    },
  })
  /** What menus depend on besides the items. */
  const menuFacts = () => ({
    isSortDisabled: state.editorSortDisabled,
    mayMail: state.mayMail,
    totalItems: state.totalItems,
    part: state.part,
  })
  return { ...store, menuFacts }
}

/** Approvers are done with what has its answer. */
const hasRequestFor =
  (isApprover: boolean) =>
  ({ changeSets }: Pick<PlaylistItem, 'changeSets'>): boolean =>
    changeSets.some(({ status }) => !isApprover || status === ChangeSetStatus.Pending)
