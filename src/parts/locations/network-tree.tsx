/*
 * Draws the tree of locations, floors and zones with a search field above it. The store holds the
 * keywords, the selection and the nodes on show; typing goes to the store, and the observers here
 * draw again from what it makes of that. A choice isn't kept here: it leaves through `onChange`,
 * and the owner hands it back as `network`. The outer component makes the store from its props,
 * while the view takes one that a page already has.
 */
import { observer } from 'mobx-react-lite'
import { type KeyboardEvent, useRef, useState } from 'react'
import { InlineMarkup } from '~/kit/feedback/inline-markup'
import { SearchField } from '~/kit/fields/search-field'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { EmptyList } from '~/kit/lists/states/list-states'
import { Tree } from '~/kit/lists/tree/tree'
import { TreeSkeleton } from '~/kit/lists/tree/tree-skeleton'
import type { MenuItems } from '~/kit/overlays/menu-entries'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import type { NetworkNode } from './arrange-networks'
import { locationIcon } from './location-icon'
import { chooseNode } from './chosen-network'
import { type NetworkTreeStore, notLoaded } from './network-tree-store'
import * as styles from './network-tree.css'
import { type NetworkTreeChoice, useNetworkTree } from './use-network-tree'

interface ViewProps extends Pick<NetworkTreeChoice, 'onChange'> {
  /** More entries are still to come above the others, which would jump then. */
  isWaiting?: boolean
  /** People can type at once. */
  autoFocus?: boolean
  /** What can be done with a location, a floor or a zone. */
  menuOf?: (node: NetworkNode) => MenuItems | null | undefined
  /**
   * Gets the node whose menu was used and the name of the entry picked there.
   */
  onMenuAction?: (node: NetworkNode, action: string) => void
}

export type NetworkTreeProps = NetworkTreeChoice & ViewProps

/** All locations that people reach, to choose one of: <NetworkTree network={place} onChange={…} /> */
export const NetworkTree = observer(function NetworkTree(properties: NetworkTreeProps) {
  return <NetworkTreeView {...properties} store={useNetworkTree(properties)} />
})

/** The tree with its search, for pages that hold the locations themselves: see `useNetworkTree`. */
export const NetworkTreeView = observer(function NetworkTreeView({
  store,
  autoFocus,
  ...rows
}: ViewProps & { store: NetworkTreeStore }) {
  const { keywords } = store.tree
  const results = useRef<HTMLDivElement>(null)
  // Height of the results before the search began, in pixels. It holds the space open only up to
  // the usual height: 500 gives 340px, 120 gives 120px.
  const [fullHeight, setFullHeight] = useState(0)
  const search = (text: string) => {
    // Measured only at the first letter, and before the store hears of it. Later the list is
    // already narrowed, and its height would be too small.
    if (!keywords) setFullHeight(results.current?.offsetHeight ?? 0)
    store.onSearch(text)
  }
  // Goes to the one row that the Tab key would reach. Without any rows nothing happens, and the
  // focus stays in the field.
  const enterResults = () => results.current?.querySelector<HTMLElement>('[role=treeitem][tabindex="0"]')?.focus()
  const enterWithArrow = (event: KeyboardEvent) => {
    if (event.key !== 'ArrowDown') return
    // Otherwise the key would also do its usual work, such as moving the cursor in the field.
    event.preventDefault()
    enterResults()
  }
  return (
    <div className={styles.frame}>
      <div className={styles.search} onKeyDown={enterWithArrow}>
        <SearchField
          value={keywords}
          placeholder={t('LOCATIONS.LABELS.SEARCH', 'Name of a location')}
          onChange={search}
          onSubmit={enterResults}
          autoFocus={autoFocus}
        />
      </div>
      {/* While the search leaves little, what is around the tree keeps its height. */}
      <div ref={results} style={{ minHeight: keywords ? `min(${fullHeight}px, ${styles.usualHeight})` : undefined }}>
        <Networks {...rows} store={store} />
      </div>
    </div>
  )
})

interface NetworksProps extends Omit<ViewProps, 'autoFocus'> {
  store: NetworkTreeStore
}

const Networks = observer(function Networks({ store, isWaiting, onChange, menuOf, onMenuAction }: NetworksProps) {
  const { shown, selection, hasFailed, keywords, arranged } = store.tree
  // A failure replaces the tree only if there is nothing to show. Once locations are there, they
  // stay on show even when a later read fails.
  if (!shown || !arranged) {
    if (!hasFailed) return <TreeSkeleton />
    return <LoadFailure text={<InlineMarkup text={notLoaded()} />} onTryAgain={() => void store.load()} />
  }
  // Comes after the check above, so a failure is shown even while more entries are awaited.
  if (isWaiting) return <TreeSkeleton />
  const { nodes, isWhole, hasMore } = shown
  // An empty list can mean a search without hits or nobody's reach; the keywords and `isNarrowed`
  // let the list tell these apart and offer to clear the search.
  if (nodes.length === 0) {
    const nowhere = <EmptyState text={t('LOCATIONS.LABELS.NONE', 'There is no location here that you can reach.')} />
    return (
      <EmptyList
        keywords={keywords}
        isNarrowed={!isWhole}
        emptyState={nowhere}
        onClearSearch={() => store.onSearch('')}
      />
    )
  }
  // In the whole tree the position of a row says where it lies, so only a node's own hint is
  // shown. Among hits, a zone gets "Ground floor, beta", a floor gets "beta", and the boathouse
  // gets its parent, "Coast".
  return (
    <>
      <Tree
        aria-label={t('LOCATIONS.LABELS.LOCATIONS', 'Locations')}
        nodes={nodes}
        childrenOf={store.childrenOf}
        readChildren={store.readChildren}
        selectedId={selection?.id}
        onSelect={(node) => onChange({ network: chooseNode(node) })}
        iconOf={({ icon, type }) => icon ?? locationIcon(type)}
        menuOf={menuOf}
        onMenuAction={onMenuAction}
        // Many buildings have a "Reception".
        hintOf={(node) =>
          node.hint ?? (isWhole ? undefined : (findPlace(node) ?? arranged.lookup.get(node.parentId ?? '')?.name))
        }
      />
      {hasMore && (
        <p className={styles.more}>{t('LOCATIONS.LABELS.MORE_FOUND', 'There are more. Keep typing to find yours.')}</p>
      )}
    </>
  )
})

/** Where a floor or a zone lies. */
function findPlace({ zoneId, floorName, networkName }: NetworkNode): string | undefined {
  // Undefined for a node without `networkName`, which makes the caller fall back to the parent's
  // name.
  return zoneId ? `${floorName}, ${networkName}` : networkName
}
