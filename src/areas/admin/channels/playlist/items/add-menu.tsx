import { BookOpen, Images, LayoutTemplate, Plus, Upload } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { Button } from '~/kit/buttons/button'
import { LazyMenu } from '~/kit/overlays/lazy-menu'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { countFreePlaces, playlistTableHelper } from './playlist-table-helper'
import type { ItemsStore } from './items-store'
import * as styles from './items-table.css'

/** The ways to fill the list. */
export const AddMenu = observer(function AddMenu({ store }: { store: ItemsStore }) {
  const { part, isTickerZone } = store.state
  const { playlistChannel, zone } = part
  const add = async (open: () => Promise<boolean>) => {
    const showNews = store.watchForNews()
    try {
      if (!(await open())) return
      notificationHelper.showSuccess(t('PLAYLISTS.MESSAGES.ADDED', 'Content was successfully added to channel.'))
    } catch (failure) {
      console.error('A playlist didn’t get what was chosen for it', failure)
      notificationHelper.showError(
        t('PLAYLISTS.ERRORS.ADDING', 'There was a problem adding content to this channel. Please try again.'),
      )
    }
    // Some of it may be there all the same.
    void store.refresh()
    part.onPlaylistChannelUpdate()
    void showNews()
  }

  if (isTickerZone) {
    return (
      <Button
        icon={Plus}
        onClick={() => void add(() => playlistTableHelper.openCreateTickerModal(playlistChannel, zone?.zoneId))}
      >
        {t('PLAYLISTS.TICKER.ADD', 'Add a text')}
      </Button>
    )
  }
  const isFull = countFreePlaces(zone) === 0
  if (isFull) {
    return (
      <span className={styles.fact}>
        {t('PLAYLISTS.ADDING.FULL', 'This zone is full. Remove something to make room.')}
      </span>
    )
  }
  const label = t('PLAYLISTS.ADDING.ADD', 'Add content')
  const ways: Record<string, () => unknown> = {
    card: () => add(() => playlistTableHelper.openAddContentModal(playlistChannel, zone, true)),
    upload: () => add(() => playlistTableHelper.openUploadContentModal(playlistChannel, zone)),
    library: () => add(() => playlistTableHelper.openAddContentModal(playlistChannel, zone, undefined, true)),
    story: () => routerService.navigate('browseStoryCreate', { feedIds: playlistChannel.id }),
  }
  return (
    <LazyMenu
      title={label}
      items={[
        // Some look after a channel, but have no library.
        ...(permissionHelper.hasLibraryAccess()
          ? [{ value: 'library', label: t('PLAYLISTS.ADDING.LIBRARY', 'From the library'), icon: Images }]
          : []),
        ...(permissionHelper.isLibraryEditor()
          ? [
              { value: 'upload', label: t('PLAYLISTS.ADDING.UPLOAD', 'Upload files'), icon: Upload },
              { value: 'card', label: t('PLAYLISTS.ADDING.CARD', 'Make a card'), icon: LayoutTemplate },
            ]
          : []),
        { value: 'story', label: t('PLAYLISTS.ADDING.STORY', 'Write a story'), icon: BookOpen },
      ]}
      onAction={(way) => void ways[way]?.()}
      renderButton={(trigger) => (
        <Button {...trigger} icon={Plus}>
          {label}
        </Button>
      )}
    />
  )
})
