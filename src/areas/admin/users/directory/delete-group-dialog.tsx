import { libraryService } from '~/data/library/library-service'
import { userService } from '~/data/users/user-service'
import { Button } from '~/kit/buttons/button'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { filesize } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

/** Asks whether a group may go. One whose library still holds something has to stay. */
export default function UmDeleteUsergroupModal({
  resolve: { model },
  close,
  dismiss,
}: DialogProps<'umDeleteUsergroupModal'>) {
  const { result, hasFailed, reload } = useLoaded(() => readContentSize(model.id))
  const size = result?.contentSize
  const problem = hasFailed
    ? t('USERS.DELETE_GROUP.NO_GROUP', 'Error getting usergroup')
    : result && size === undefined && t('USERS.DELETE_GROUP.NO_LIBRARY', 'Failed to get the usergroup library')
  return (
    <>
      <ModalHeader>{t('USERS.DELETE_GROUP.TITLE', 'Delete “{{name}}”?', { name: model.name })}</ModalHeader>
      <ModalBody>
        {problem ? (
          <LoadFailure text={problem} onTryAgain={reload} />
        ) : size === undefined ? (
          <SkeletonText width="80%" />
        ) : size > 0 ? (
          <p>
            {t('USERS.DELETE_GROUP.FULL', 'Its library still holds {{size}}. Empty it first.', {
              size: filesize(size),
            })}
          </p>
        ) : (
          <p>
            {t(
              'USERS.DELETE_GROUP.TEXT',
              'Its members stay, but lose what they may see and do only because of this group.',
            )}
          </p>
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button category="destructive" disabled={size !== 0} onClick={() => close(true)}>
          {t('COMMON.ACTIONS.DELETE', 'Delete')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** Of the group's library, if it has one. Undefined when nobody can say. */
async function readContentSize(groupId: string): Promise<{ contentSize: number | undefined }> {
  const group = await userService.getUserGroup(groupId)
  if (!group?.isLibraryEnabled) return { contentSize: 0 }
  return libraryService.getLibrary(groupId).then(
    ({ totalContentSize = 0 }) => ({ contentSize: totalContentSize }),
    () => ({ contentSize: undefined }),
  )
}
