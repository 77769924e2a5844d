import { useState } from 'react'
import type { CommunityLibrary } from '~/data/feeds/community-library'
import { Button } from '~/kit/buttons/button'
import { ToastMessage } from '~/kit/feedback/toast-message'
import { Checkbox } from '~/kit/fields/checkbox'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { Modal } from '~/kit/overlays/modal'
import { wideStack } from '~/kit/styles/arranging.css'
import { useDeleteCommunityLibrary } from '~/parts/communities/library-queries'
import { t } from '~/platform/texts/texts'
import * as styles from './library.css'

interface Props {
  communityId: string
  library: Pick<CommunityLibrary, 'id'>
  onClose(): void
}

/** Asks twice, since all files go. */
export function DeleteLibraryModal({ communityId, library, onClose }: Props) {
  const { mutate: remove, isPending, isError, reset } = useDeleteCommunityLibrary()
  const [agreed, setAgreed] = useState<readonly string[]>([])
  const statements = [
    {
      id: 'statement1',
      label: t('LIBRARY.LABELS.DELETE_LIBRARY_STATEMENT_1', 'I know that all files of this library are deleted.'),
    },
    {
      id: 'statement2',
      label: t('LIBRARY.LABELS.DELETE_LIBRARY_STATEMENT_2', 'I know that nobody can bring them back.'),
    },
  ]
  return (
    <Modal show size="small" showCloseButton={false} onClose={isPending ? undefined : onClose}>
      <ModalHeader>{t('LIBRARY.LABELS.DELETE_LIBRARY_TITLE', 'Delete this library?')}</ModalHeader>
      <ModalBody className={wideStack}>
        <p>{t('LIBRARY.LABELS.DELETE_LIBRARY_TEXT', 'The community stays, and so do its posts.')}</p>
        <div className={styles.statements}>
          {statements.map(({ id, label }) => (
            <Checkbox
              key={id}
              id={id}
              label={label}
              checked={agreed.includes(id)}
              onChange={({ target }) =>
                setAgreed(target.checked ? [...agreed, id] : agreed.filter((one) => one !== id))
              }
            />
          ))}
        </div>
        {isError && (
          <div role="alert">
            <ToastMessage
              toast={{
                type: 'warning',
                message: t('LIBRARY.TOAST.DELETE_LIBRARY_ERROR', 'The library is still there. Please try again.'),
              }}
              onDelete={reset}
            />
          </div>
        )}
      </ModalBody>
      <ModalFooter growButtons>
        <Button category="blind" disabled={isPending} onClick={onClose} autoFocus>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button
          category="destructive"
          disabled={agreed.length < statements.length}
          loading={isPending}
          onClick={() => remove({ communityId, libraryId: library.id })}
        >
          {t('COMMON.ACTIONS.DELETE', 'Delete')}
        </Button>
      </ModalFooter>
    </Modal>
  )
}
