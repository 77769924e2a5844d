import { observer } from 'mobx-react-lite'
import { type Ref, useCallback, useEffect, useImperativeHandle, useRef } from 'react'
import type { Content } from '~/data/library/content'
import type { Folder } from '~/data/library/library'
import type { LibraryTreeNode } from '~/data/library/library-tree'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import type { ListCriteria, ListQuery } from '~/kit/lists/store/list-record'
import { t } from '~/platform/texts/texts'
import { ContentCard } from './content-card'
import { FolderCard } from './folder-card'
import type { LibrarySelection } from './library-selection'
import { readContents, readFolders, type ShownNode } from './shown-node'

export interface ContentListProps {
  /** What it shows. With the id "search", `searchQueries` say what for. */
  selectedNode: ShownNode
  /** Every library and folder of the tree, as soon as that is there. */
  nodeLookup?: ReadonlyMap<string, LibraryTreeNode>
  searchQueries?: string | null
  /** Order and filters, as a `ClmContentFilterBar` above the list changes them. */
  filters?: ListQuery
  /** Made with `createLibrarySelection`, which also says what can be chosen. */
  selection: LibrarySelection
  options?: {
    /** In pickers: a click ticks, and there are neither menus nor dragging nor the editor. */
    browseMode?: boolean
  }
  /** Somebody opens a folder, or wants to see where a content lies. Whoever shows the list goes there. */
  onNodeSelect: (node: ShownNode) => void
  /** "upload", "createFolder", "createCard" or "aiprompt", for the place on show. Without it, none is offered. */
  onPlaceAction?: (action: string) => void
  /** How many there are, whenever that changes. */
  onLoaded?: (counts: { contents?: number; folders?: number }) => void
  ref?: Ref<ContentListApi>
}

export interface ContentListApi {
  /** Reads both lists again. People keep their place. */
  reloadData(): void
}

/** Folders and contents of a place in the library, with one selection for both. */
export const ClmContentList = observer<typeof List>(List)

function List({ selectedNode, searchQueries, nodeLookup, filters, selection, ref, ...props }: ContentListProps) {
  const { onNodeSelect, onLoaded, options } = props
  const folders = useRef<GridApi<Folder>>(null)
  const contents = useRef<GridApi<Content>>(null)
  useImperativeHandle(ref, () => ({
    reloadData() {
      void folders.current?.reloadData()
      void contents.current?.reloadData()
    },
  }))
  useEffect(() => {
    if (nodeLookup) selection.followTree(nodeLookup)
  }, [selection, nodeLookup])

  const { id, libraryId, folderId } = selectedNode
  const retrieveFolders = useCallback(
    (criteria: ListCriteria) => readFolders({ node: { id, libraryId, folderId }, searchQueries }, criteria),
    [id, libraryId, folderId, searchQueries],
  )
  const retrieveContents = useCallback(
    (criteria: ListCriteria) => readContents({ node: { id, libraryId, folderId }, searchQueries }, criteria),
    [id, libraryId, folderId, searchQueries],
  )
  const place = `${id} ${libraryId} ${folderId} ${searchQueries}`
  const toggle = (item: Content | Folder) => selection.tick([item], !selection.isTicked(item))
  const isChoosing = () => options?.browseMode || selection.size > 0

  return (
    <div key={place}>
      <ItemGrid
        ref={folders}
        aria-label={t('LIBRARY.LABELS.FOLDERS', 'Folders')}
        itemTemplate={FolderCard}
        retrieveItemsAsync={retrieveFolders}
        query={filters?.sortBy ? { sortBy: filters.sortBy } : undefined}
        selection={selection}
        checkBox="onhover"
        emptyState={null}
        onDataLoad={(_, count) => onLoaded?.({ folders: count })}
        onItemClick={(folder) => (selection.size > 0 ? toggle(folder) : onNodeSelect(folder))}
      />
      <ItemGrid
        ref={contents}
        aria-label={t('LIBRARY.LABELS.CONTENTS', 'Contents')}
        direction="rows"
        aspectOf={aspectOf}
        itemTemplate={ContentCard}
        paging={{ itemsPerPage: 60 }}
        retrieveItemsAsync={retrieveContents}
        query={filters}
        selection={selection}
        checkBox="onhover"
        onDataLoad={(_, count) => onLoaded?.({ contents: count })}
        onItemClick={(content) => isChoosing() && toggle(content)}
      />
    </div>
  )
}

const aspectOf = ({ width = 3, height = 2 }: Content) => width / height
