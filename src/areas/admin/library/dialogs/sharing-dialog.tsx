import { UserPlus, X } from 'lucide-react'
import { useEffect, useState } from 'react'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { clmLibraryService } from '~/data/library/clm-library-service'
import type { FolderPermission } from '~/data/library/library'
import { libraryService } from '~/data/library/library-service'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { Select } from '~/kit/fields/select'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ListItem } from '~/kit/lists/items/list-item'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Avatar } from '~/kit/media/avatar'
import { Thumbnail } from '~/kit/media/thumbnail'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { largestPage } from '~/platform/requests/criteria'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { serviceUtils } from '~/platform/requests/service-utils'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { findReaderChanges, pickedOf, type Reader, readerOf, readersOf } from './folder-readers'
import { SaveFooter } from './save-footer'
import * as styles from './sharing-dialog.css'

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

  async function add(): Promise<void> {
    const selectedItems = readers.map(pickedOf)
    const title = t('LIBRARY.LABELS.SHARE_WITH', 'Share with')
    const isChosen = await modalHelper
      .openUserPicker({ selectedItems, options: { type: 'user,usergroup', title } })
      .then(
        () => true,
        () => false,
      )
    if (isChosen) setReaders(readersOf(selectedItems, readers))
  }

  const change = (changed: Reader) => setReaders(readers.map((reader) => (reader.id === changed.id ? changed : reader)))
  return (
    <>
      <ModalBody className={styles.body}>
        {readers.length === 0 ? (
          <EmptyState
            title={t('LIBRARY.LABELS.NOT_SHARED', 'Shared with nobody')}
            text={t('LIBRARY.LABELS.NOT_SHARED_HINT', 'Whoever you add finds the folder under “Shared with me”.')}
          />
        ) : (
          <ul className={styles.readers}>
            {readers.map((reader) => (
              <ReaderRow
                key={reader.id}
                reader={reader}
                onChange={change}
                onRemove={() => setReaders(readers.filter((one) => one !== reader))}
              />
            ))}
          </ul>
        )}
        <Button category="secondary" icon={UserPlus} className={styles.add} onClick={() => void add()}>
          {t('LIBRARY.ACTIONS.ADD_PEOPLE', 'Add people or groups')}
        </Button>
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

interface RowProps {
  reader: Reader
  onChange: (reader: Reader) => void
  onRemove: () => void
}

function ReaderRow({ reader, onChange, onRemove }: RowProps) {
  const { id, name, isGroup, permission } = reader
  return (
    <li className={styles.reader}>
      <ListItem
        title={name}
        subtitle={isGroup ? t('LIBRARY.LABELS.USER_GROUP', 'User group') : undefined}
        className={styles.name}
      >
        {isGroup ? (
          <Thumbnail kind="user-group" size={40} />
        ) : (
          <Avatar url={getUserProfileImage(id)} text={name} isDecorative />
        )}
      </ListItem>
      <Select
        aria-label={t('LIBRARY.LABELS.RIGHTS_OF', 'What {{name}} can do', { name })}
        className={styles.right}
        options={[
          { value: 'r', label: t('LIBRARY.LABELS.CAN_VIEW', 'can view') },
          { value: 'rw', label: t('LIBRARY.LABELS.CAN_EDIT', 'can edit') },
        ]}
        value={permission}
        onChange={(chosen) => onChange({ ...reader, permission: chosen })}
      />
      <IconButton
        category="iconNeutral"
        size="small"
        icon={X}
        iconA11yMessage={t('LIBRARY.ACTIONS.UNSHARE', 'Don’t share with {{name}}', { name })}
        onClick={onRemove}
      />
    </li>
  )
}
