import { useState } from 'react'
import type { PlaylistSource } from '~/data/playlists/playlist'
import { playlistMapper } from '~/data/playlists/playlist-mapper'
import { FoldingSection } from '~/kit/layout/folding-section'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { DraftFooter } from './draft-footer'
import { PlaylistFolderFilters } from './folder-filters'
import { PlayoutPropertiesForm } from './playout-properties-form'

/** Which contents of a folder come into a playlist, and how they play. Whoever opens it saves what it answers. */
export default function FolderFiltersDialog({ resolve, ...dialog }: DialogProps<'playlistFolderFiltersModal'>) {
  const [changed, setChanged] = useState<PlaylistSource>()
  const folder = changed ?? resolve.folder
  const change = (changes: Partial<PlaylistSource>) => setChanged({ ...folder, ...changes })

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
            channelId={resolve.channelId}
            showAudio
            onChange={(playoutProperties) => change({ playoutProperties })}
          />
        </FoldingSection>
      </ModalBody>
      <DraftFooter {...dialog} draft={changed} />
    </>
  )
}
