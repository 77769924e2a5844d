import { useEffect, useState } from 'react'
import { clmLibraryService } from '~/data/library/clm-library-service'
import type { FolderPermission } from '~/data/library/library'
import { libraryService } from '~/data/library/library-service'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { ReaderList } from '~/parts/users/reader-list'
import { readerOf } from '~/parts/users/readers'
import type { DialogProps } from '~/platform/dialogs'
import { largestPage } from '~/platform/requests/criteria'
import { serviceUtils } from '~/platform/requests/service-utils'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { findReaderChanges } from './folder-readers'
import { SaveFooter } from '~/parts/editing/save-footer'

/** Who else has a folder, and what they may do with it. */
export default function ClmFolderSharingModal({ resolve: { folder }, ...frame }: DialogProps<'clmFolderSharingModal'>) {
  const { result, hasFailed, reload } = useLoaded(() =>
    serviceUtils.getAllItemsPaged(libraryService.getSharedFolderPermissions, folder.id, { limit: largestPage }),
  )
  return (
    <>
      <ModalHeader>{t('LIBRARY.LABELS.SHARE_FOLDER', 'Share “{{name}}”', { name: folder.name })}</ModalHeader>
      {result ? (
        <Sharing {...frame} folder={folder} permissions={result.items} />
      ) : (
        <ModalBody>{hasFailed ? <LoadFailure onTryAgain={reload} /> : <SkeletonText width="60%" />}</ModalBody>
      )}
    </>
  )
}

interface Props
  extends
    Omit<DialogProps<'clmFolderSharingModal'>, 'resolve'>,
    Pick<DialogProps<'clmFolderSharingModal'>['resolve'], 'folder'> {
  /** As the server has them. */
  permissions: readonly FolderPermission[]
}

function Sharing({ folder, permissions, close, dismiss, guard }: Props) {
  const [readers, setReaders] = useState(() => permissions.map(readerOf))
  const changes = findReaderChanges(permissions, readers)
  const isChanged = changes.length > 0
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  return (
    <>
      <ModalBody className={wideStack}>
        {readers.length === 0 && (
          <EmptyState
            title={t('LIBRARY.LABELS.NOT_SHARED', 'Shared with nobody')}
            text={t('LIBRARY.LABELS.NOT_SHARED_HINT', 'Whoever you add finds the folder under “Shared with me”.')}
          />
        )}
        <ReaderList readers={readers} onChange={setReaders} />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged}
        save={() => clmLibraryService.updateSharedFolderPermissions(folder, changes)}
        onSaved={close}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}
