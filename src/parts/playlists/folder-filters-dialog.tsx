import { useEffect, useState } from 'react'
import type { PlaylistSource } from '~/data/playlists/playlist'
import { playlistMapper } from '~/data/playlists/playlist-mapper'
import { Button } from '~/kit/buttons/button'
import { FoldingSection } from '~/kit/layout/folding-section'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { PlaylistFolderFilters } from './folder-filters'
import { PlayoutPropertiesForm } from './playout-properties-form'

/** Which contents of a folder come into a playlist, and how they play. Whoever opens it saves what it answers. */
export default function FolderFiltersDialog({
  resolve,
  close,
  dismiss,
  guard,
}: DialogProps<'playlistFolderFiltersModal'>) {
  const [changed, setChanged] = useState<PlaylistSource>()
  const folder = changed ?? resolve.folder
  const change = (changes: Partial<PlaylistSource>) => setChanged({ ...folder, ...changes })
  useEffect(() => guard(changed ? askToLeave : undefined), [guard, changed])

  return (
    <>
      <ModalHeader>{folder.name}</ModalHeader>
      <ModalBody className={wideStack}>
        <FoldingSection title={t('PLAYLISTS.FOLDERS.CONTENTS', 'Which contents come in')} isOpenAtFirst>
          <PlaylistFolderFilters
            folderId={folder.folderId}
            value={folder.filters ?? playlistMapper.mapFileFilter({})}
            onChange={(filters) => change({ filters })}
          />
        </FoldingSection>
        <FoldingSection title={t('PLAYLISTS.FOLDERS.PLAYOUT', 'How they play')}>
          <PlayoutPropertiesForm
            value={folder.playoutProperties ?? {}}
            inherited={resolve.inheritedPlayoutProperties}
            showAudio
            onChange={(playoutProperties) => change({ playoutProperties })}
          />
        </FoldingSection>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!changed} onClick={() => changed && close(changed)}>
          {t('COMMON.ACTIONS.SAVE', 'Save')}
        </Button>
      </ModalFooter>
    </>
  )
}
