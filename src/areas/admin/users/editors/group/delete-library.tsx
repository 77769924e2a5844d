import { libraryService } from '~/data/library/library-service'
import { Button } from '~/kit/buttons/button'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { filesize } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

/** Asks whether a group's library may go, once it is known how much is in it. */
export default function UmDeleteLibraryModal({ resolve, close, dismiss }: DialogProps<'umDeleteLibraryModal'>) {
  const { id, name } = resolve.model
  const { result: library, hasFailed, reload } = useLoaded(() => libraryService.getLibrary(id))
  return (
    <>
      <ModalHeader>{t('USERS.LIBRARY.DELETE', 'Delete the library of “{{group}}”?', { group: name })}</ModalHeader>
      <ModalBody>
        {library ? (
          <p>
            {t('USERS.LIBRARY.DELETE_TEXT', 'All that is in it goes too, at once and for good: {{size}}.', {
              size: filesize(library.totalContentSize, '0 KB'),
            })}
          </p>
        ) : hasFailed ? (
          <LoadFailure
            text={t('USERS.DELETE_GROUP.NO_LIBRARY', 'Failed to get the usergroup library')}
            onTryAgain={reload}
          />
        ) : (
          <SkeletonText width="80%" />
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button category="destructive" disabled={!library} onClick={() => close(true)}>
          {t('COMMON.ACTIONS.DELETE', 'Delete')}
        </Button>
      </ModalFooter>
    </>
  )
}
