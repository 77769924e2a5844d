import { Plus, Upload } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { quickActionsService } from '~/data/quick-actions-service'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { createLibrarySelection, type LibrarySelection } from '~/parts/library/list/library-selection'
import type { ShownNode } from '~/parts/library/list/shown-node'
import { ChosenItems } from './browser/chosen-items'
import { findPlaceRefusal } from '~/parts/library/list/add-files'
import { ClmBrowseLibrary } from './browser/library-browser'
import { roomy } from './browser/library-browser.css'
import { isLibraryItem, writeChoice } from './picked-entries'

/** Contents and whole folders, for whatever screen asks for them. Its list changes only when people add their choice. */
export default observer(function ClmContentPickerModal({
  resolve,
  close,
  dismiss,
  guard,
}: DialogProps<'clmContentPickerModal'>) {
  const { selectedContents, selectedExpanded = true, title, options = {} } = resolve.model
  const { addFolderDisabled = false, singleSelect = false } = options
  const choice = { foldersSelectable: !addFolderDisabled, isSingle: singleSelect }
  const [selection] = useState(() => {
    const selection = createLibrarySelection(choice)
    selection.tick(selectedContents.filter(isLibraryItem), true)
    return selection
  })
  const [before] = useState(() => selection.getIds())
  const ids = selection.getIds()
  const isChanged = ids.length !== before.length || ids.some((id) => !before.includes(id))

  // One alone is soon chosen again.
  const isAtRisk = isChanged && !singleSelect
  useEffect(() => guard(isAtRisk ? askToLeave : undefined), [guard, isAtRisk])

  const add = () => {
    writeChoice(selection.getItems(), selectedContents, before, options)
    close()
  }
  return (
    <>
      <ModalHeader>{title ?? t('LIBRARY.LABELS.BROWSE', 'Browse Library')}</ModalHeader>
      <ModalBody className={roomy}>
        <ClmBrowseLibrary
          selection={selection}
          options={choice}
          renderActions={(place) => <NewContents place={place} selection={selection} />}
        />
      </ModalBody>
      <ChosenItems selection={selection} startsOpen={selectedExpanded} />
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!isChanged || ids.length === 0} onClick={add}>
          {t('COMMON.ACTIONS.ADD', 'Add')}
        </Button>
      </ModalFooter>
    </>
  )
})

/** What isn't in the library yet is made here, and is chosen as soon as it is there. */
function NewContents({ place, selection }: { place: ShownNode; selection: LibrarySelection }) {
  const { libraryId = place.id, folderId, permission } = place
  const canAdd = permissionHelper.canWrite(permission) || permissionHelper.isLibraryEditor(libraryId)
  if (!canAdd || findPlaceRefusal(place)) return null

  const upload = async () => selection.tick(await quickActionsService.uploadContent({ libraryId, folderId }), true)
  const createCard = async () => {
    const model: Parameters<typeof modalHelper.openCreateCardModal>[0]['model'] = { libraryId, folderId: folderId ?? 0 }
    await modalHelper.openCreateCardModal({ model }).then(
      () => selection.tick((model.items ?? []).filter(isLibraryItem), true),
      () => {},
    )
  }
  return (
    <>
      <Button category="secondary" size="small" icon={Upload} onClick={() => void upload()}>
        {t('LIBRARY.ACTIONS.ADD_FILES', 'Add files')}
      </Button>
      <Button category="secondary" size="small" icon={Plus} onClick={() => void createCard()}>
        {t('LIBRARY.LABELS.CREATE_CARD', 'Create Card')}
      </Button>
    </>
  )
}
