import { observable } from 'mobx'
import type { LibraryItem } from '~/data/library/library'
import type { LibraryTreeNode } from '~/data/library/library-tree'
import { getContentExtension } from '~/data/library/file-types'
import { translateContentType } from '~/data/library/labels'
import { createSelection, type ListSelection } from '~/kit/lists/selection/list-selection'
import { change } from '~/platform/records'

/** Every library and folder of the tree by its id. */
export type NodeLookup = ReadonlyMap<string, LibraryTreeNode>

/** What can be chosen. Without a limit on something, all of it can. */
export interface ChoiceOptions {
  foldersSelectable?: boolean
  /** Words such as "image". */
  contentTypes?: readonly string[]
  /** With their dot. They count only where no types are given. */
  contentExtensions?: readonly string[]
  maxSelection?: number
  /** A new choice takes the place of the one before. */
  isSingle?: boolean
}

export interface LibrarySelection extends ListSelection<LibraryItem> {
  /** From then on, what lies in a ticked folder goes with it, however deep. */
  followTree(nodeLookup: NodeLookup): void
  /** Whether something could be chosen if there were room for it. */
  isFitting(item: LibraryItem): boolean
  hasFolders: boolean
}

/**
 * The ticked contents and folders, for whoever opens a `ClmContentList`. It can be watched, outlives searches and walks
 * through folders, and changes in place:
 *
 *     const [selection] = useState(() => createLibrarySelection({ contentTypes: ['image'], maxSelection: 3 }))
 *     selection.getItems()
 *     selection.tick([content], false)
 */
export function createLibrarySelection(options: ChoiceOptions = {}): LibrarySelection {
  const tree = observable<{ nodeLookup: NodeLookup }>({ nodeLookup: new Map() }, undefined, { deep: false })
  const selection = createSelection<LibraryItem>({
    isFitting: (item) => canSelect(item, options),
    limit: options.maxSelection || undefined,
    isSingle: options.isSingle,
    isCovered: (item, isTicked) => {
      const parentId = item._dtoType === 'libraryFolder' ? item.parentId : item.folderId
      if (!parentId) return false
      return isTicked(parentId) || (tree.nodeLookup.get(parentId)?._breadcrumbs.some(({ id }) => isTicked(id)) ?? false)
    },
  })
  // A copy would lose that `size` is worked out anew.
  return Object.assign(selection, {
    followTree: (nodeLookup: NodeLookup) => change(tree, { nodeLookup }),
    isFitting: (item: LibraryItem) => canSelect(item, options),
    hasFolders: options.foldersSelectable !== false,
  })
}

function canSelect(
  item: LibraryItem,
  { foldersSelectable = true, contentTypes = [], contentExtensions = [] }: ChoiceOptions,
): boolean {
  if (item._dtoType === 'libraryFolder') return foldersSelectable
  if (contentTypes.length > 0) {
    const { stringValue } = translateContentType(item.type)
    return contentTypes.some((type) => type.toLowerCase() === stringValue)
  }
  const extension = `.${getContentExtension(item.baseFile)}`.toLowerCase()
  return contentExtensions.length === 0 || contentExtensions.some((one) => one.toLowerCase() === extension)
}
