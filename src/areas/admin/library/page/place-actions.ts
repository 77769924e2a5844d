import { clmLibraryService } from '~/data/library/clm-library-service'
import type { LibraryTreeNode } from '~/data/library/library-tree'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import type { LibraryTreeStore } from '~/parts/library/tree/library-tree-store'
import { t } from '~/platform/texts/texts'
import type { ShownNode } from '~/parts/library/list/shown-node'
import { addChosenFiles, findPlaceRefusal, settingsOf } from '~/parts/library/list/add-files'

/** What people can put into a place. Nothing where they may not. */
export function listPlaceActions(place: ShownNode | undefined, hasAiPictures: boolean): MenuEntry[] {
  if (!place || findPlaceRefusal(place)) return []
  const { aiprompt, ...menu } = clmLibraryService.getContextMenu('base')
  const entries = { ...(hasAiPictures && aiprompt && { aiprompt }), ...menu }
  return Object.entries(entries).map(([value, { name, icon }]) => ({ value, label: name, icon }))
}

interface Where {
  place: ShownNode
  /** The place in the tree, once that is there. */
  node: LibraryTreeNode | undefined
  store: LibraryTreeStore
  /** The tree is in sight, so that a name can be typed there. */
  hasTree: boolean
}

/** By the keys of `listPlaceActions`, and by the words that addresses have for what is to be made. */
export function actInPlace(action: string, { place, node, store, hasTree }: Where): void {
  if (action === 'upload') addChosenFiles(place)
  else if (action === 'createFolder' || action === 'folder') {
    if (!node) return
    if (hasTree) store.addNewFolderInput(node)
    else void clmLibraryService.createFolderModal(node)
  } else if (action === 'aiprompt') {
    const { libraryId, folderId } = settingsOf(place)
    void clmLibraryService.openAIImagePromptModal({ libraryId, folderId })
  } else {
    const { libraryId, folderId } = settingsOf(place)
    void clmLibraryService.openCreateBrowseModal({
      librarySettings: { libraryId, folderId: folderId ?? 0 },
      options: { title: t('LIBRARY.LABELS.CREATE_CARD', 'Create Card'), showTemplates: true },
    })
  }
}
