import { runInAction } from 'mobx'
import { useState } from 'react'
import { placeIds } from '~/data/library/library-places'
import type { LibraryTreeNode } from '~/data/library/library-tree'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { ClmLibraryTree } from '~/parts/library/tree/library-tree'
import { useLibraryTree } from '~/parts/library/tree/use-library-tree'
import type { DialogProps } from '~/platform/dialogs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { problem as problemLine } from '~/parts/editing/save-footer.css'

/** One folder, or the top of a library. The opener's record gets it when people confirm. */
export default function ClmFolderPickerModal({ resolve, close, dismiss }: DialogProps<'clmFolderPickerModal'>) {
  const { folder, options = {} } = resolve.model
  const store = useLibraryTree()
  const [chosen, setChosen] = useState<LibraryTreeNode>()
  const problem = chosen && (options.findProblem?.(chosen) ?? findRefusal(chosen))
  const apply = () => {
    if (chosen) fill(folder, chosen)
    close()
  }
  return (
    <>
      <ModalHeader>{options.title ?? t('LIBRARY.LABELS.CHOOSE_FOLDER', 'Choose a folder')}</ModalHeader>
      <ModalBody isTall>
        <ClmLibraryTree
          store={store}
          selectedId={chosen?.id ?? folder.id}
          options={{ hideRecent: true }}
          onNodeSelected={setChosen}
        />
      </ModalBody>
      <ModalFooter>
        {problem && (
          <p role="alert" className={problemLine}>
            {problem}
          </p>
        )}
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!chosen || Boolean(problem)} onClick={apply}>
          {options.confirmLabel ?? t('COMMON.ACTIONS.APPLY', 'Apply')}
        </Button>
      </ModalFooter>
    </>
  )
}

function findRefusal({ id, permission }: LibraryTreeNode): string | undefined {
  if (id !== placeIds.shared && permissionHelper.canWrite(permission)) return undefined
  return t('LIBRARY.ERRORS.READ_ONLY_PLACE', 'You can look here, but not add anything.')
}

/** What each record has got from the last choice. A library has no `folderId`, so that of a folder must not stay. */
const brought = new WeakMap<object, readonly string[]>()

function fill(record: object, chosen: LibraryTreeNode): void {
  runInAction(() => {
    for (const name of brought.get(record) ?? []) Reflect.deleteProperty(record, name)
    Object.assign(record, chosen)
  })
  brought.set(record, Object.keys(chosen))
}
