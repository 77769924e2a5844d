import { modalHelper } from '~/data/dialogs/modal-helper'
import type { PlaylistSorting } from '~/data/playlists/device-template'
import type { PlaylistSource } from '~/data/playlists/playlist'
import { playlistService } from '~/data/playlists/playlist-service'
import { getDefaultPlayout, getPlayout, hasSound } from '~/data/playlists/playout'
import type { PlayoutAudio, PlayoutProperty } from '~/data/playlists/playout-property'
import { publishingService } from '~/data/publishing/publishing-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { changeAtOnce } from '~/platform/optimistic'
import { isWithoutAnswer } from '~/platform/requests/lost-answers'
import { isNotFound, isRefusal } from '~/platform/requests/request-service'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { confirmItemRemoval, confirmRemoval } from '../confirm-removal'
import { tellWhetherItWaits } from '../tell-whether-it-waits'
import { explain } from './failures'
import type { ItemsStore } from './items-store'
import type { PlaylistRow } from './playlist-row'

const { Sorting } = RAZEnums

export type ItemChanges = ReturnType<typeof createItemChanges>

/** What people do with items and folders. Whatever the server refuses stands as it was, and people hear why. */
export function createItemChanges(store: ItemsStore) {
  const { state, table, selection } = store
  const { id } = state.part.playlistChannel

  /** The neighbours have moved along, or something waits for a yes now. */
  function finish(answer?: { approvalRequired?: boolean }): void {
    tellWhetherItWaits(answer)
    void store.reloadRows()
    state.part.onPlaylistChannelUpdate()
  }

  function fail(failure: unknown, usualText?: string): void {
    notificationHelper.showError(explain(failure) ?? usualText)
    catchUp(failure)
  }
  /**
   * Somebody was faster, or the change may hold although no answer came. A tick on something that is gone would make
   * everything else fail, too.
   */
  function catchUp(failure: unknown): void {
    if (isNotFound(failure)) selection.clear()
    if (isRefusal(failure)) void store.refresh()
    else if (isWithoutAnswer(failure)) void store.reloadRows()
  }

  /** What is on its way shows at once. */
  async function update(
    rows: readonly PlaylistRow[],
    patch: Partial<PlaylistRow>,
    sending: PromiseLike<{ approvalRequired?: boolean } | undefined>,
  ): Promise<void> {
    const kept = await Promise.all(rows.map((row) => changeAtOnce(row, patch, () => sending, { failure: explain })))
    if (kept.every(Boolean)) finish(await sending)
    else sending.then(undefined, catchUp)
  }
  const setPlayout = (row: PlaylistRow, after: PlayoutProperty) =>
    update(
      [row],
      { playoutSchedule: after },
      playlistService.updateItemPlayout(id, row.id, { before: row.playoutSchedule, after }),
    )

  async function setSorting(sorting: PlaylistSorting): Promise<boolean> {
    const { zone } = state.part
    if (state.sorting === sorting) return true
    const send = () =>
      zone
        ? playlistService.updatePlaylistZoneSetting(id, zone.zoneId, { sorting })
        : playlistService.updatePlaylistChannelSorting({ id, sorting })
    return changeAtOnce(state, { newSorting: sorting }, send, { failure: explain })
  }

  /** They keep their order among themselves. */
  async function move(rows: readonly PlaylistRow[], placeOf: (index: number) => number): Promise<void> {
    // In any other order, the server refuses places.
    if (!(await setSorting(Sorting.Custom))) return
    const inOrder = rows.toSorted((one, other) => one.position - other.position)
    try {
      finish(
        await playlistService.updatePlaylistItems(
          id,
          inOrder.map((row, index) => ({ id: row.id, position: placeOf(index) })),
        ),
      )
    } catch (failure) {
      fail(failure)
    }
  }

  return {
    async chooseSorting(sorting: PlaylistSorting): Promise<void> {
      if (sorting === state.sorting || !(await setSorting(sorting))) return
      void table.current?.reloadData(1)
      state.part.onPlaylistChannelUpdate()
    },

    /** After a drag. The table puts the row back when this rejects, and says why. */
    async placeAt({ id: itemId }: PlaylistRow, position: number): Promise<void> {
      try {
        finish(await playlistService.updatePlaylistItems(id, [{ id: itemId, position }]))
      } catch (failure) {
        catchUp(failure)
        throw explain(failure)
      }
    },
    moveToTop: (rows: readonly PlaylistRow[]) => move(rows, (index) => index + 1),
    moveToBottom: (rows: readonly PlaylistRow[]) => move(rows, (index) => end - (rows.length - 1 - index)),

    setDisabled: (rows: readonly PlaylistRow[], disabled: boolean) =>
      update(
        rows,
        { disabled },
        playlistService.updatePlaylistItems(
          id,
          rows.map((row) => ({ id: row.id, disabled })),
        ),
      ),

    mute: (row: PlaylistRow) => setPlayout(row, { ...row.playoutSchedule, audio: { level: 0, isMuted: true } }),
    unmute: (row: PlaylistRow) => setPlayout(row, { ...row.playoutSchedule, audio: soundOf(row, store) }),

    async openPlayoutPropertiesModal(row: PlaylistRow): Promise<void> {
      const { playlistChannel, zone } = state.part
      const playout = await modalHelper
        .openPlayoutPropertiesModal({
          item: row,
          channel: playlistChannel,
          zone,
          showAudio: hasSound(row.type),
          playoutProperties: row.playoutSchedule,
          inheritedPlayoutProperties: row.inheritedPlayoutProperties,
        })
        .catch(() => undefined)
      if (playout) await setPlayout(row, playout)
      // Rules that several items share may be others by now, or gone.
      else void store.reloadRows()
    },

    async remove(rows: readonly PlaylistRow[]): Promise<void> {
      const [first, ...others] = rows
      if (!first) return
      const isConfirmed = await (others.length > 0
        ? confirmRemoval(
            t(
              'PLAYLISTS.ITEMS.REMOVE_SEVERAL',
              'You are about to remove the selected contents. Do you wish to proceed?',
            ),
          )
        : confirmItemRemoval(first.name))
      if (!isConfirmed) return
      const shown = table.current?.getItems() ?? []
      const places = rows.map((row) => ({ row, place: shown.findIndex((one) => one.id === row.id) }))
      const ticked = rows.filter(selection.isTicked)
      rows.forEach((row) => table.current?.removeItem(row.id))
      try {
        finish(
          await playlistService.deletePlaylistItems(
            id,
            rows.map((row) => ({ id: row.id })),
          ),
        )
      } catch (failure) {
        places
          .filter(({ place }) => place >= 0)
          .toSorted((one, other) => one.place - other.place)
          .forEach(({ row, place }) => table.current?.putItem(row, place))
        selection.tick(ticked, true)
        fail(failure, t('PLAYLISTS.ERRORS.NOT_REMOVED', 'Failed to remove the content.'))
      }
    },

    /** Which contents of a folder come in, and how they play. */
    async changeFolder(folder: PlaylistSource): Promise<void> {
      const { playlistChannel: channel, zone } = state.part
      const changed = await modalHelper
        .openFolderFiltersModal({
          folder,
          channelId: id,
          inheritedPlayoutProperties: getPlayout({}, { zone, channel }),
        })
        .catch(() => undefined)
      if (!changed) return
      store.untickFolder(folder.id)
      await save(() => playlistService.updatePlaylistSource(id, folder.id, { before: folder, after: changed }))
    },
    async removeFolder(folder: PlaylistSource): Promise<void> {
      const isConfirmed = await confirmRemoval(
        t(
          'PLAYLISTS.FOLDERS.REMOVE',
          'You are about to remove the <b>{{name}}</b> folder. All items in the folder will be removed from the channel. Do you wish to proceed?',
          { name: escapeHtml(folder.name) },
        ),
      )
      if (!isConfirmed) return
      store.untickFolder(folder.id)
      await save(() => playlistService.deletePlaylistSource(id, folder.id))
    },

    /** What all items follow that say nothing themselves. */
    async changeDefaults(): Promise<void> {
      const { playlistChannel } = state.part
      const before = getDefaultPlayout(playlistChannel)
      const after = await modalHelper
        .openPlayoutPropertiesModal({
          channel: playlistChannel,
          context: { value: 'channel' },
          showAudio: true,
          playoutProperties: before,
        })
        .catch(() => undefined)
      if (after) await save(() => playlistService.updateDefaultPlayoutProperty(id, { before, after }))
    },

    /** Tells the channel's chats of an item, or does something with what they were told. */
    tellChats: (row: PlaylistRow, command: 'Post' | 'Repost' | 'Delete') =>
      save(() =>
        command === 'Post'
          ? publishingService.sendPostHistoryCommand(command, [], [row.id])
          : publishingService.sendPostHistoryCommand(
              command,
              row.publishingMessages.map(({ messageReferenceId }) => messageReferenceId),
            ),
      ),

    save,
  }

  /** For what shows only once the server has it. Answers whether it does. */
  async function save(send: () => PromiseLike<unknown>, failureText?: string): Promise<boolean> {
    try {
      await send()
    } catch (failure) {
      fail(failure, failureText)
      return false
    }
    notificationHelper.showSuccess()
    void store.refresh()
    state.part.onPlaylistChannelUpdate()
    return true
  }
}

/** Places behind the end are the end. */
const end = 99_999

/** Its own again if it had any, what it inherits if that can be heard, or else full sound of its own. */
function soundOf(row: PlaylistRow, { state }: ItemsStore): PlayoutAudio | undefined {
  const { audio } = row.playoutSchedule
  if (audio?.level) return { ...audio, isMuted: false }
  const { zone, playlistChannel: channel } = state.part
  const inherited = getPlayout({ ...row, playoutSchedule: {} }, { zone, channel }).audio
  return inherited.isMuted || inherited.level === 0 ? { level: 100, isMuted: false } : undefined
}
