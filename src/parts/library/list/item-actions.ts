import { clmLibraryService } from '~/data/library/clm-library-service'
import type { Content } from '~/data/library/content'
import { downloadService } from '~/data/downloads/download-service'
import type { LibraryItem } from '~/data/library/library'
import { isAtTop } from '~/data/library/library-places'
import { getPreviewLink } from '~/data/library/preview-address'
import { openTabFor } from '~/platform/browser/windows'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { readFailure } from '~/platform/requests/failure-texts'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { createFailureMessage, notificationHelper } from '~/platform/toasts'
import { type ActionPlace, nodeOf, parentIdOf } from './list-place'
import { bring, moveWithPicker, pickPlace } from './moving'

/** Does what somebody has chosen in a menu, such as "content_rename", for one thing or for all that are ticked. */
export async function actOnItems(key: string, items: readonly LibraryItem[], place: ActionPlace): Promise<void> {
  const [item] = items
  const action = key.split('_').at(-1)
  if (!item || !action) return
  // What somebody ticks while a copy or a move goes on is for the next thing that they do.
  const letGo = () => place.selection.tick(items, false)
  const contents = items.filter((one) => one._dtoType === 'libraryContent')
  switch (action) {
    case 'publish':
      return clmLibraryService.openAddToChannelModal(items).then(
        (areAdded) => {
          if (areAdded) letGo()
        },
        (failure: unknown) => void notificationHelper.showError(escapeHtml(readFailure(failure) ?? '')),
      )
    case 'rename':
      return item._dtoType === 'libraryContent'
        ? clmLibraryService.renameContentModal(item)
        : clmLibraryService.renameFolderModal(item)
    case 'move':
      if (await moveWithPicker(items, place)) letGo()
      return undefined
    case 'moveToNewFolder': {
      const node = place.nodeLookup.get(place.node.id)
      const folder = node && (await clmLibraryService.createFolderModal(node))
      if (!folder) return undefined
      letGo()
      return bring(items, folder, place.nodeLookup)
    }
    case 'copy':
      if (contents.every(({ permission }) => permissionHelper.canWrite(permission))) copyInPlace(contents)
      else if (!(await copyElsewhere(contents, place))) return undefined
      return letGo()
    case 'tagsExpiry':
      return clmLibraryService.openContentTagsExpiryModal(contents)
    case 'preview':
      return contents[0] && openPreview(contents[0])
    case 'browseToFolder':
      return showInFolder(item, place)
    case 'createFolder':
      if (item._dtoType === 'libraryFolder') await clmLibraryService.createFolderModal(nodeOf(item, place.nodeLookup))
      return undefined
    case 'share':
      return item._dtoType === 'libraryFolder' ? clmLibraryService.openShareFolderModal(item) : undefined
    case 'download':
      letGo()
      if (key === 'content_download') return downloadService.downloadContent(item.id)
      return downloadService.downloadContents([...items], key === 'folder_download' ? item.name : undefined)
    case 'delete':
      // Whoever deletes says what went wrong.
      return clmLibraryService.deleteContents(items).then(
        (isDone) => (isDone ? letGo() : undefined),
        () => {},
      )
    default:
      return undefined
  }
}

/** Each beside its original, with one pane for each folder. */
function copyInPlace(contents: readonly Content[]): void {
  for (const parentId of new Set(contents.map(parentIdOf))) {
    const together = contents.filter((content) => parentIdOf(content) === parentId)
    const { libraryId = null, folderId = null } = together[0] ?? {}
    clmLibraryService.copyContents(together, isAtTop(folderId) ? null : folderId, libraryId)
  }
}

/** From where people may only read. Answers whether they have chosen a place for the copies. */
async function copyElsewhere(contents: readonly Content[], { nodeLookup }: ActionPlace): Promise<boolean> {
  const destination = await pickPlace(nodeLookup, {
    title: t('LIBRARY.LABELS.COPY_TO', 'Copy to'),
    confirmLabel: t('COMMON.ACTIONS.COPY', 'Copy'),
  })
  if (!destination) return false
  const folderId = destination._dtoType === 'libraryFolder' ? destination.id : null
  clmLibraryService.copyContents(contents, folderId, destination.libraryId)
  return true
}

/** In a new tab. */
async function openPreview(content: Content): Promise<void> {
  previewFailure.clear()
  await openTabFor(getPreviewLink(content)).catch(() => {
    previewFailure.show(t('LIBRARY.ERRORS.PREVIEW_LINK', 'Error getting content preview link.'))
  })
}
const previewFailure = createFailureMessage()

function showInFolder(item: LibraryItem, { nodeLookup, goTo }: ActionPlace): void {
  const id = parentIdOf(item)
  if (!id) return
  const { libraryId } = item
  goTo(nodeLookup.get(id) ?? { id, libraryId, ...(id !== libraryId && { folderId: id }) })
}
