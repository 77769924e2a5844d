import { useEffect, useState } from 'react'
import type { CommonLibrarySettings } from '~/data/library/library'
import { libraryService } from '~/data/library/library-service'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { RadioGroup } from '~/kit/fields/radio-group'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { SaveFooter } from '~/parts/editing/save-footer'
import { LoadFailure } from '~/parts/screens/load-failure'
import { ReaderList } from '~/parts/users/reader-list'
import { type Reader, readerOf } from '~/parts/users/readers'
import { byField, byItem, type Change, repeatChange } from '~/platform/changes'
import type { DialogProps } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** Who may use the library that everybody has in common. */
export default function UmCommonLibraryModal(frame: DialogProps<'umCommonLibraryModal'>) {
  const { result, hasFailed, reload } = useLoaded(readAccess)
  return (
    <>
      <ModalHeader>{t('USERS.COMMON_LIBRARY.TITLE', 'Common library')}</ModalHeader>
      {result ? (
        <AccessForm {...frame} before={result} />
      ) : (
        <ModalBody>{hasFailed ? <LoadFailure onTryAgain={reload} /> : <SkeletonText width="60%" />}</ModalBody>
      )}
    </>
  )
}

interface Access {
  permissionType: CommonLibrarySettings['permissionType']
  /** They count only for "CustomAccess", and are kept for when people come back to it. */
  readers: readonly Reader[]
}

function AccessForm({ before, close, dismiss, guard }: DialogProps<'umCommonLibraryModal'> & { before: Access }) {
  const [access, setAccess] = useState(before)
  const isChanged = !isDeepEqual(before, access)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
  return (
    <>
      <ModalBody className={wideStack}>
        <RadioGroup
          aria-label={t('USERS.COMMON_LIBRARY.WHO', 'Who may use it?')}
          options={getAccessOptions()}
          value={access.permissionType}
          onChange={(permissionType) => setAccess({ ...access, permissionType })}
        />
        {access.permissionType === 'CustomAccess' && (
          <ReaderList readers={access.readers} onChange={(readers) => setAccess({ ...access, readers })} />
        )}
      </ModalBody>
      <SaveFooter
        isChanged={isChanged}
        save={() => saveAccess({ before, after: access })}
        onSaved={() => {
          close()
          notificationHelper.showSuccess()
        }}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}

const getAccessOptions = () =>
  [
    { value: 'AdministratorOnly', label: t('USERS.COMMON_LIBRARY.ADMINISTRATORS', 'Only administrators') },
    { value: 'ReadOnly', label: t('USERS.COMMON_LIBRARY.EVERYBODY_VIEWS', 'Everybody can view') },
    { value: 'ReadAndWrite', label: t('USERS.COMMON_LIBRARY.EVERYBODY_EDITS', 'Everybody can edit') },
    { value: 'CustomAccess', label: t('USERS.COMMON_LIBRARY.CHOSEN', 'People and groups whom you choose') },
  ] as const

const readAccess = (): PromiseLike<Access> =>
  libraryService
    .getCommonLibrarySettings()
    .map(({ permissionType, customAccess }) => ({ permissionType, readers: customAccess.map(readerOf) }))

/** Colleagues may have let in others meanwhile. */
async function saveAccess(change: Change<Access>): Promise<void> {
  const join = byField<Access>({ readers: byItem(({ id }) => id) })
  const { permissionType, readers } = repeatChange(await readAccess(), change, join)
  await libraryService.updateCommonLibrarySettings({
    permissionType,
    customAccess: readers.map(({ id, type, name, permission }) => ({
      targetId: id,
      targetType: type,
      targetName: name,
      permission,
    })),
  })
}
