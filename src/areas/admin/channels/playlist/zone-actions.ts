import { Image, List, type LucideIcon, Pencil, Plus, Upload } from 'lucide-react'
import type { FullZone } from '~/data/playlists/device-template'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { useOpenChannel } from '../editor/open-channel'
import { countFreePlaces, playlistTableHelper } from './items/playlist-table-helper'
import { showZone } from './zones'

/** What people can do with a zone from the drawing. Each of these ends at the zone, which then shows what is new. */
export function useZoneActions(zone: FullZone, hasContent: boolean | undefined) {
  const { id, playlist } = useOpenChannel()
  const add = async (open: () => Promise<boolean>) => {
    try {
      if (!(await open())) return
    } catch (reason) {
      console.error('Nothing was added to the zone', reason)
      notificationHelper.showError(
        t('PLAYLISTS.ERRORS.NOT_ADDED', 'There was a problem adding content to this zone. Please try again.'),
      )
      return
    }
    notificationHelper.showSuccess(t('PLAYLISTS.MESSAGES.ADDED', 'Content was successfully added to channel.'))
    showZone(id, zone.zoneId)
    void playlist.read()
  }
  const act = (action: string): void => {
    const { item } = playlist
    if (action === 'view-zone') showZone(id, zone.zoneId)
    else if (!item) return
    else if (action === 'add-ticker') void add(() => playlistTableHelper.openCreateTickerModal(item, zone.zoneId))
    else if (action === 'upload') void add(() => playlistTableHelper.openUploadContentModal(item, zone))
    else void add(() => playlistTableHelper.openAddContentModal(item, zone))
  }
  return { entries: getEntries(zone, hasContent), act }
}

const { Content, Playlist, Ticker } = RAZEnums.ZoneType

/** Until it is known what a zone shows, people can only go there. A full one takes nothing more. */
function getEntries(zone: FullZone, hasContent: boolean | undefined): MenuEntry[] {
  const { type } = zone
  const isFull = countFreePlaces(zone) === 0
  const mayChoose = permissionHelper.hasLibraryAccess()
  const entry = (value: string, label: string, icon: LucideIcon): MenuEntry => ({ value, label, icon })
  const add = entry('add', t('PLAYLISTS.ACTIONS.ADD_CONTENT', 'Add Content'), Plus)
  if (type === Playlist) {
    return [
      ...(!isFull && mayChoose ? [add] : []),
      ...(!isFull && permissionHelper.isLibraryEditor()
        ? [entry('upload', t('PLAYLISTS.ACTIONS.UPLOAD', 'Upload Media'), Upload)]
        : []),
      entry('view-zone', t('PLAYLISTS.ACTIONS.EDIT_PLAYLIST', 'Edit Playlist'), List),
    ]
  }
  if (type === Ticker) {
    return [
      entry('add-ticker', t('PLAYLISTS.ACTIONS.ADD_TICKER', 'Add Ticker'), Plus),
      entry('view-zone', t('PLAYLISTS.ACTIONS.EDIT_TICKERS', 'Edit Tickers'), List),
    ]
  }
  if (type !== Content) return []
  const replace = entry('replace', t('PLAYLISTS.ACTIONS.REPLACE', 'Replace Content'), Image)
  const edit = entry('view-zone', t('PLAYLISTS.ACTIONS.EDIT_CONTENT', 'Edit Content'), Pencil)
  return hasContent === undefined || !mayChoose ? [edit] : [hasContent ? replace : add, edit]
}
