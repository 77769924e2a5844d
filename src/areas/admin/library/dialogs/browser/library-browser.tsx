import { observer } from 'mobx-react-lite'
import { type ReactNode, useState } from 'react'
import { isAtTop, placeIds } from '~/data/library/library-places'
import type { LibraryTreeNode } from '~/data/library/library-tree'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { useStillWhilePressed } from '~/kit/layout/use-still-while-pressed'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { useIsTabShown } from '~/kit/navigation/tabs-context'
import { useBackStep } from '~/kit/overlays/use-back-step'
import { mediaQueries } from '~/kit/styles/tokens'
import { ClmSearchAutocomplete } from '~/parts/library/search/library-search'
import { ClmLibraryTree } from '~/parts/library/tree/library-tree'
import { useLibraryTree } from '~/parts/library/tree/use-library-tree'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { ClmContentFilterBar } from '~/parts/library/list/content-filter-bar'
import { ClmContentList } from '~/parts/library/list/content-list'
import type { ChoiceOptions, LibrarySelection } from '~/parts/library/list/library-selection'
import type { ShownNode } from '~/parts/library/list/shown-node'
import { PlaceBar } from '../../page/place-bar'
import { useLibraryFilters } from '../../page/use-library-filters'
import * as styles from './library-browser.css'

interface Props {
  /** What people choose. It changes in place, so the dialog around the browser sees it too. */
  selection: LibrarySelection
  options: ChoiceOptions
  /** Where it opens; at the first library unless given. */
  place?: { libraryId?: string | number | null; folderId?: string | number | null }
  /** Further ways to choose something, for the place on show. There are none while people search. */
  renderActions?: (place: ShownNode) => ReactNode
}

/** The shelves of the library, to choose from: tree, search and contents. The library's own page stays where it is. */
export const ClmBrowseLibrary = observer(function ClmBrowseLibrary({
  selection,
  options,
  place,
  renderActions,
}: Props) {
  const isDesk = useMediaQuery(mediaQueries.tabletLandscape)
  const store = useLibraryTree()
  const [chosen, setChosen] = useState(() => readPlace(place))
  /** Where people have been before. */
  const [trail, setTrail] = useState<readonly ShownNode[]>([])
  const [words, setWords] = useState<string>()

  const { loaded, hasFailed } = store.tree
  // Whoever taps right after typing means what is there already: nothing moves until then.
  const isSearching = useStillWhilePressed(words !== undefined)
  const shown = store.findNode(chosen?.id) ?? chosen ?? loaded?.libraries[0]
  const filters = useLibraryFilters({
    placeId: shown?.id,
    searchQueries: words,
    search: (next) => setWords(next ?? undefined),
  })
  const open = (node: ShownNode) => {
    setWords(undefined)
    setChosen(node)
    if (shown && shown.id !== node.id) setTrail([...trail, shown])
  }
  const [last] = trail.slice(-1)
  const goBack = () => {
    if (isSearching) return setWords(undefined)
    setChosen(last)
    setTrail(trail.slice(0, -1))
  }
  useBackStep(useIsTabShown() && (isSearching || last) ? goBack : undefined)
  if (!shown) {
    if (loaded)
      return <EmptyState text={t('LIBRARY.LABELS.NO_LIBRARY', 'There is no library here that you can see.')} />
    if (hasFailed) return <LoadFailure onTryAgain={() => void store.load()} />
    return <Skeleton height={480} borderRadius={20} />
  }

  const renderTree = (onNodeSelected: (node: LibraryTreeNode) => void) => (
    <ClmLibraryTree
      store={store}
      selectedId={isSearching ? null : shown.id}
      onNodeSelected={onNodeSelected}
      options={{ enableSelectable: options.foldersSelectable ?? false }}
      tickedIds={new Set(selection.getIds().map(String))}
      onItemSelect={(folder) => selection.tick([folder], true)}
      onItemUnselect={(folder) => selection.tick([folder], false)}
    />
  )
  return (
    <div className={styles.browser}>
      {isDesk && <div className={styles.tree}>{renderTree(open)}</div>}
      <div className={styles.shelf}>
        <div className={styles.top}>
          <ClmSearchAutocomplete className={styles.search} searchQueries={words} onSearch={filters.search} />
          {!isSearching && renderActions?.(shown)}
        </div>
        {!isDesk && !isSearching && (
          <PlaceBar store={store} node={store.findNode(shown.id)} onGo={open} renderTree={renderTree} />
        )}
        <ClmContentFilterBar {...filters.bar} />
        <ClmContentList
          selectedNode={isSearching ? { id: placeIds.search } : shown}
          nodeLookup={loaded?.nodeLookup}
          searchQueries={words}
          filters={filters.list}
          selection={selection}
          options={{ browseMode: true }}
          onNodeSelect={open}
        />
      </div>
    </div>
  )
})

/** As much of a node as the opener knows. */
function readPlace({ libraryId, folderId }: NonNullable<Props['place']> = {}): ShownNode | undefined {
  const library = libraryId ? { libraryId: String(libraryId) } : {}
  if (!isAtTop(folderId)) return { ...library, id: String(folderId), folderId: String(folderId) }
  return library.libraryId ? { ...library, id: library.libraryId } : undefined
}
