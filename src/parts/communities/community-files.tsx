import { ArrowLeft, FolderPlus, Upload } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { CommunityLibrary } from '~/data/feeds/community-library'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { clmLibraryService } from '~/data/library/clm-library-service'
import type { Content } from '~/data/library/content'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { text } from '~/kit/styles/text.css'
import { addChosenFiles, addFiles } from '~/parts/library/list/add-files'
import { ClmContentFilterBar } from '~/parts/library/list/content-filter-bar'
import { ClmContentList } from '~/parts/library/list/content-list'
import { createLibrarySelection } from '~/parts/library/list/library-selection'
import { useLibraryTree } from '~/parts/library/tree/use-library-tree'
import { useFileDrop } from '~/parts/uploads/use-file-drop'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import * as styles from './community-files.css'

interface Props {
  library: Pick<CommunityLibrary, 'id'>
  /** Missing at the top. */
  folderId: string | undefined
  onOpenFolder(folderId: string | undefined): void
}

/** The files of a community. What people can do with them hangs on their right there. */
export default observer(function CommunityFiles({ library, folderId, onOpenFolder }: Props) {
  const store = useLibraryTree()
  const [selection] = useState(() => createLibrarySelection())
  const [filters, setFilters] = useState<ListQuery>({})
  const { loaded } = store.tree
  const node = store.findNode(folderId ?? library.id)
  const place = node ?? { id: folderId ?? library.id, libraryId: library.id, ...(folderId && { folderId }) }
  const canAdd = node !== undefined && permissionHelper.canWrite(node.permission)
  const { isTarget, dropProps } = useFileDrop((files) => void addFiles(files, place), !canAdd)
  const goTo = (id: string | undefined) => onOpenFolder(id === library.id ? undefined : id)

  if (loaded && folderId && !node) {
    return (
      <EmptyState
        role="alert"
        title={t('LIBRARY.LABELS.GONE', 'This folder is gone')}
        text={t('LIBRARY.LABELS.GONE_WHY', 'Somebody has deleted it, or no longer shares it with you.')}
        buttonText={t('LIBRARY.ACTIONS.ALL_FILES', 'All files')}
        onButtonClick={() => goTo(undefined)}
      />
    )
  }
  const above = node?._breadcrumbs.at(-2)
  return (
    <div className={styles.files} data-drop-target={isTarget || undefined} {...dropProps}>
      <div className={styles.bar}>
        {folderId && (
          <IconButton
            category="iconNeutral"
            icon={ArrowLeft}
            iconA11yMessage={t('LIBRARY.ACTIONS.GO_UP', 'Up to {{name}}', { name: above?.name ?? '' })}
            onClick={() => goTo(above?.id)}
          />
        )}
        <h2 className={`${text.heading4} ${styles.place}`}>
          <bdi>{folderId ? node?.name : t('EMPLOYEEAPP.COMMUNITY.LABELS.FILES', 'Files')}</bdi>
        </h2>
        {canAdd && (
          <>
            <IconButton
              category="raised"
              icon={FolderPlus}
              iconA11yMessage={t('LIBRARY.ACTIONS.NEW_FOLDER', 'New folder')}
              onClick={() => void clmLibraryService.createFolderModal(node)}
            />
            <Button size="small" icon={Upload} onClick={() => addChosenFiles(place)}>
              {t('LIBRARY.ACTIONS.ADD_FILES', 'Add files')}
            </Button>
          </>
        )}
      </div>
      <ClmContentFilterBar value={filters} onChange={setFilters} />
      <ClmContentList
        selectedNode={place}
        nodeLookup={loaded?.nodeLookup}
        filters={filters}
        selection={selection}
        onNodeSelect={({ id }) => goTo(id)}
        onOpen={showFile}
        onPlaceAction={canAdd ? () => addChosenFiles(place) : undefined}
        onClearSearch={() => setFilters({})}
      />
    </div>
  )
})

/** Most people come to read. Whoever may change a file finds that in its menu. */
const showFile = (content: Content) => void modalHelper.openFullContentPreviewModal(content).catch(() => {})
