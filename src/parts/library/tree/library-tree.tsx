import { Clock, Folder, FolderOpen, FolderSymlink, Images, Users } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { clmLibraryService } from '~/data/library/clm-library-service'
import { libraryNameLengths } from '~/data/library/library-dialogs'
import { placeIds } from '~/data/library/library-places'
import type { FolderNode, LibraryTreeNode } from '~/data/library/library-tree'
import type { IconShape } from '~/kit/icons/icon'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Tree, type TreeProps } from '~/kit/lists/tree/tree'
import { TreeSkeleton } from '~/kit/lists/tree/tree-skeleton'
import type { Naming } from '~/kit/lists/tree/tree-store'
import { LoadFailure } from '~/parts/screens/load-failure'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { isFolder, type LibraryTreeStore } from './library-tree-store'

interface Props {
  store: LibraryTreeStore
  /** The place on show: a library, a folder, "recent" or "shared". */
  selectedId?: string | null
  onNodeSelected: (node: LibraryTreeNode) => void
  /** What people can do with a node besides going there. New names are typed right in the tree. */
  editing?: Pick<TreeProps<LibraryTreeNode>, 'menuOf' | 'onMenuAction' | 'drag'>
  options?: {
    /** Folders have ticks. */
    enableSelectable?: boolean
    /** Where something is to lie, "Recent" is no place. */
    hideRecent?: boolean
  }
  tickedIds?: ReadonlySet<string>
  onItemSelect?: (folder: FolderNode) => void
  onItemUnselect?: (folder: FolderNode) => void
}

/**
 * All libraries and what others share with the person, to go to one of them or to tick folders:
 *
 *     const store = useLibraryTree()
 *     <ClmLibraryTree store={store} selectedId={place.id} onNodeSelected={open} />
 */
export const ClmLibraryTree = observer(function ClmLibraryTree({
  store,
  selectedId,
  onNodeSelected,
  editing,
  options: { enableSelectable = false, hideRecent = false } = {},
  tickedIds,
  onItemSelect,
  onItemUnselect,
}: Props) {
  const { loaded, hasFailed } = store.tree
  if (!loaded) {
    if (!hasFailed) return <TreeSkeleton />
    const text = t('LIBRARY.ERRORS.TREE', 'Error loading your content library.')
    return <LoadFailure text={text} onTryAgain={() => void store.load()} />
  }
  if (loaded.libraries.length === 0) {
    return <EmptyState text={t('LIBRARY.LABELS.NO_LIBRARY', 'There is no library here that you can see.')} />
  }
  const tick = (node: LibraryTreeNode, isTicked: boolean) => {
    if (isFolder(node)) (isTicked ? onItemSelect : onItemUnselect)?.(node)
  }
  return (
    <Tree<LibraryTreeNode>
      aria-label={t('LIBRARY.LABELS.FOLDERS', 'Folders')}
      nodes={hideRecent ? loaded.libraries : store.tree.nodes}
      childrenOf={({ folders }) => folders}
      selectedId={selectedId}
      opensChoice
      onSelect={onNodeSelected}
      iconOf={findIcon}
      marksOf={markRow}
      {...(enableSelectable && {
        isTicked: (node) => (isFolder(node) ? (tickedIds?.has(node.id) ?? false) : undefined),
        onTick: tick,
      })}
      {...editing}
      {...(editing && {
        onDoubleClick: (node) => {
          if (isFolder(node) && permissionHelper.canWrite(node.permission)) store.setFolderEditState(node)
        },
        naming: describeNaming(store),
      })}
    />
  )
})

/** By these, what is carried over the tree finds the place under it. */
const markRow = (node: LibraryTreeNode) => ({
  className: 'tree-node',
  'library-id': node.libraryId,
  'folder-id': isFolder(node) ? node.id : undefined,
})

function findIcon(node: LibraryTreeNode, isOpen: boolean): IconShape {
  if (node.id === placeIds.recent) return Clock
  if (node.id === placeIds.shared) return Users
  if (!isFolder(node)) return Images
  if (node.isShared) return FolderSymlink
  return isOpen ? FolderOpen : Folder
}

function describeNaming(store: LibraryTreeStore): Naming | undefined {
  const { naming } = store.tree
  if (!naming) return undefined
  const { node, isNew } = naming
  const shared = { id: node.id, isNew, icon: Folder, maxLength: libraryNameLengths.folder, onEnd: store.endNaming }
  return isNew
    ? {
        ...shared,
        label: t('LIBRARY.LABELS.NEW_FOLDER', 'Name of the new folder'),
        onSubmit: (name) => clmLibraryService.createFolder(node, name),
      }
    : {
        ...shared,
        label: t('LIBRARY.LABELS.NEW_NAME', 'New name for {{name}}', { name: node.name }),
        name: node.name,
        onSubmit: (name) => clmLibraryService.renameFolder({ id: node.id, name }),
      }
}
