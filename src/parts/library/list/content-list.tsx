import { compareStructural, computed } from 'mobx'
import { observer } from 'mobx-react-lite'
import { type Ref, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react'
import type { Content } from '~/data/library/content'
import type { Folder } from '~/data/library/library'
import { useStillWhilePressed } from '~/kit/layout/use-still-while-pressed'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { BatchBar } from '~/kit/lists/selection/batch-bar'
import { RubberBand } from '~/kit/lists/selection/rubber-band'
import type { ListQuery } from '~/kit/lists/store/list-record'
import type { MenuItems } from '~/kit/overlays/menu-entries'
import { type WindowPoint, PointMenu } from '~/kit/overlays/point-menu'
import { t } from '~/platform/texts/texts'
import { ClmContentGrid } from './content-grid'
import * as styles from './content-list.css'
import { dragFrom } from './drag-cards'
import { EmptyPlace } from './empty-place'
import { ClmFolderGrid } from './folder-grid'
import { useLibraryChanges } from './follow-library'
import { actOnItems } from './item-actions'
import { getBatchMenu } from './item-menus'
import type { LibrarySelection, NodeLookup } from './library-selection'
import type { ListPlace } from './list-place'
import type { ShownNode } from './shown-node'

export interface ContentListProps {
  /** What it shows. With the id "search", `searchQueries` say what for. */
  selectedNode: ShownNode
  /** Every library and folder of the tree, as soon as that is there. */
  nodeLookup?: NodeLookup
  searchQueries?: string | null
  /** Order and filters, as a `ClmContentFilterBar` above the list changes them. */
  filters?: ListQuery
  /** Made with `createLibrarySelection`, which also says what can be chosen. */
  selection: LibrarySelection
  options?: {
    /** In pickers: a click ticks, what is ticked stays so elsewhere, and there are neither menus nor dragging. */
    browseMode?: boolean
  }
  /** Somebody opens a folder, or wants to see where a content lies. Whoever shows the list goes there. */
  onNodeSelect: (node: ShownNode) => void
  /** Shows a content that somebody has clicked on. Its editor does, unless given. */
  onOpen?: (content: Content) => void
  /** What a right click on an empty spot offers. */
  placeMenu?: MenuItems
  /** An entry of the `placeMenu`, or "upload" where there is nothing yet. */
  onPlaceAction?: (action: string) => void
  /** Takes search and filters back; offered when they find nothing. */
  onClearSearch?: () => void
  /** How many there are, whenever that changes. */
  onLoaded?: (counts: { contents?: number; folders?: number }) => void
  ref?: Ref<ContentListApi>
}

export interface ContentListApi {
  /** Reads both lists again. People keep their place. */
  reloadData(): void
}

/**
 * Folders and contents of a place in the library, with one selection for both.
 *
 *     const [selection] = useState(() => createLibrarySelection())
 *     <ClmContentList selectedNode={node} nodeLookup={tree?.nodeLookup} selection={selection} onNodeSelect={goTo} />
 */
export function ClmContentList(given: ContentListProps) {
  // Who has typed a search and taps on a picture that is there already means that picture.
  const properties = useStillWhilePressed(given)
  const { selectedNode, searchQueries, nodeLookup, selection } = properties
  useEffect(() => {
    if (nodeLookup) selection.followTree(nodeLookup)
  }, [selection, nodeLookup])

  // Each place begins at its top, with nothing of the one before.
  return <PlaceContents key={`${selectedNode.id} ${searchQueries}`} {...properties} />
}

const PlaceContents = observer(function PlaceContents({
  selectedNode,
  nodeLookup = noNodes,
  searchQueries,
  filters,
  selection,
  options,
  onNodeSelect,
  onOpen,
  placeMenu,
  onPlaceAction,
  onClearSearch,
  onLoaded,
  ref,
}: ContentListProps) {
  // The tree knows more than an address, such as what people may do there.
  const node = nodeLookup.get(selectedNode.id) ?? selectedNode
  const folders = useRef<GridApi<Folder>>(null)
  const contents = useRef<GridApi<Content>>(null)
  const [folderCount, setFolderCount] = useState<number>()
  const [spot, setSpot] = useState<WindowPoint>()
  useLibraryChanges({ contents, folders, node, filters })
  useImperativeHandle(ref, () => ({
    reloadData() {
      void folders.current?.reloadData()
      void contents.current?.reloadData()
    },
  }))

  const isPicker = options?.browseMode ?? false
  useEffect(() => (isPicker ? undefined : selection.clear), [isPicker, selection])
  const hasSeveral = useMemo(() => computed(() => selection.size > 1), [selection]).get()
  // All cards watch it, so it has to change only when its entries do, and not with each of thousands of ticks.
  const { get: menuOfTicked } = useMemo(() => {
    const menu = computed(() => getBatchMenu(selection.getItems(), node), { equals: compareStructural })
    return { get: () => menu.get() }
  }, [selection, node])
  const shared = { node, searchQueries, nodeLookup, selection, isPicker }
  const place: ListPlace = { ...shared, hasSeveral, menuOfTicked, goTo: onNodeSelect, onOpen }
  const empty = (
    <EmptyPlace {...{ node, searchQueries, hasFolders: Boolean(folderCount), onPlaceAction, onClearSearch }} />
  )
  return (
    <RubberBand
      selection={selection}
      className={styles.pane}
      onPointerDown={(event) => {
        if (!isPicker) void dragFrom(event, { contents, folders }, place)
      }}
      onContextMenu={(event) => {
        // A card has a menu of its own.
        if (!placeMenu || event.defaultPrevented) return
        event.preventDefault()
        setSpot({ x: event.clientX, y: event.clientY })
      }}
    >
      <ClmFolderGrid
        grid={folders}
        place={place}
        sortBy={filters?.sortBy}
        onCountChange={(count) => {
          setFolderCount(count)
          onLoaded?.({ folders: count })
        }}
      />
      <ClmContentGrid
        grid={contents}
        place={place}
        filters={filters}
        emptyState={empty}
        onClearSearch={onClearSearch}
        onCountChange={(count) => onLoaded?.({ contents: count })}
      />
      {!isPicker && <ChosenBar place={place} />}
      <PointMenu
        point={spot}
        items={placeMenu ?? []}
        title={t('LIBRARY.ACTIONS.NEW', 'New')}
        onAction={(action) => onPlaceAction?.(action)}
        onClose={() => setSpot(undefined)}
      />
    </RubberBand>
  )
})

const noNodes: NodeLookup = new Map()

/** By itself, so that the lists aren't drawn again with every tick. */
const ChosenBar = observer(function ChosenBar({ place }: { place: ListPlace }) {
  const { selection, menuOfTicked } = place
  return (
    <BatchBar
      selection={selection}
      entries={selection.size > 0 ? menuOfTicked() : []}
      onAction={(chosen, key) => void actOnItems(key, chosen, place)}
    />
  )
})
