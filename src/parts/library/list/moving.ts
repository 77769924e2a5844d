import { clmLibraryService } from '~/data/library/clm-library-service'
import type { Folder } from '~/data/library/library'
import type { LibraryItem } from '~/data/library/library'
import type { LibraryTreeNode } from '~/data/library/library-tree'
import { type Dialogs, modalService } from '~/platform/dialogs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { NodeLookup } from './library-selection'
import { type ActionPlace, parentIdOf } from './list-place'

/** Why nothing can come to lie there, for people. Nothing when it can. */
export function findMoveObstacle(
  destination: LibraryTreeNode,
  items: readonly LibraryItem[],
  { node }: Pick<ActionPlace, 'node'>,
): string | undefined {
  const others = items.filter(({ id }) => id !== destination.id)
  if (destination.id === node.id || others.every((item) => parentIdOf(item) === destination.id)) {
    return t('LIBRARY.ERRORS.SAME_FOLDER', "You can't drag content to the same folder.")
  }
  if (destination.id === 'shared') {
    return t('LIBRARY.ERRORS.INTO_SHARED', "You can't drag content to the Shared with me folder.")
  }
  if (!permissionHelper.canWrite(destination.permission)) {
    return destination._dtoType === 'libraryFolder'
      ? t('LIBRARY.ERRORS.READ_ONLY_FOLDER', 'You only have viewer permission for the destination folder.')
      : t('LIBRARY.ERRORS.READ_ONLY_LIBRARY', 'You only have viewer permission for the destination library.')
  }
  const isForeignFolder = ({ _dtoType, libraryId }: LibraryItem) =>
    _dtoType === 'libraryFolder' && libraryId !== destination.libraryId
  if (others.some(isForeignFolder)) {
    return t('LIBRARY.ERRORS.MOVE_FOLDERS', 'You are not allowed to move folders between libraries.')
  }
  const isInItself = others.some(({ id }) => destination._breadcrumbs.some((step) => step.id === id))
  return isInItself ? t('LIBRARY.ERRORS.INTO_ITSELF', 'A folder can’t be moved into itself.') : undefined
}

/** Moves things, or offers copies of what can't be moved. */
export async function bring(
  items: readonly LibraryItem[],
  destination: LibraryTreeNode,
  nodeLookup: NodeLookup,
): Promise<void> {
  const moved = items.filter(({ id }) => id !== destination.id)
  const own = moved.filter(({ libraryId }) => libraryId === destination.libraryId)
  const foreign = moved.filter(({ libraryId }) => libraryId !== destination.libraryId)
  const folder = destination._dtoType === 'libraryFolder' ? destination : undefined
  const node = nodeLookup.get(destination.libraryId)
  const library = node?._dtoType === 'libraryLibrary' ? node : undefined
  if (foreign.length > 0) return clmLibraryService.openCopyContentModal(foreign, folder, library, own.length)
  if (!own.every(({ permission }) => permissionHelper.canWrite(permission))) {
    return clmLibraryService.openCopyContentModal(own, folder, library)
  }
  try {
    await clmLibraryService.moveItemsToFolder(destination, own)
    // A search and a whole library look the same afterwards.
    const name = escapeHtml(destination.name)
    notificationHelper.showSuccess(t('LIBRARY.LABELS.MOVED', 'Moved to {{name}}', { name }))
  } catch (failure) {
    notificationHelper.showError(
      typeof failure === 'string'
        ? failure
        : t('LIBRARY.ERRORS.NOT_MOVED', 'This couldn’t be moved. It is where it was.'),
    )
  }
}

/** Lets people choose a folder or a library. Nothing when they change their mind. */
export async function pickPlace(
  nodeLookup: NodeLookup,
  options: Dialogs['clmFolderPickerModal']['resolve']['model']['options'],
): Promise<LibraryTreeNode | undefined> {
  const folder: Partial<Folder> = {}
  const isChosen = await modalService
    .openCustom({ component: 'clmFolderPickerModal', size: 'md', resolve: { model: { folder, options } } })
    .then(
      () => true,
      () => false,
    )
  return isChosen && folder.id ? findNode(folder.id, nodeLookup) : undefined
}

/** For everybody without a mouse. Answers whether a folder was chosen that can take the things. */
export async function moveWithPicker(items: readonly LibraryItem[], place: ActionPlace): Promise<boolean> {
  const destination = await pickPlace(place.nodeLookup, {
    title: t('LIBRARY.LABELS.MOVE_TO', 'Move to'),
    confirmLabel: t('COMMON.ACTIONS.MOVE', 'Move'),
    findProblem: (node) =>
      items.every((item) => parentIdOf(item) === node.id)
        ? t('LIBRARY.ERRORS.IS_THERE', 'It’s there already.')
        : findMoveObstacle(node, items, { node: { id: '' } }),
  })
  if (destination) void bring(items, destination, place.nodeLookup)
  return destination !== undefined
}

const findNode = async (id: string, nodeLookup: NodeLookup) =>
  nodeLookup.get(id) ?? (await clmLibraryService.getLibraryTree()).nodeLookup.get(id)
