import { observer } from 'mobx-react-lite'
import { type KeyboardEvent, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { InlineMarkup } from '~/kit/feedback/inline-markup'
import { SearchField } from '~/kit/fields/search-field'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { EmptyList } from '~/kit/lists/states/list-states'
import { Tree } from '~/kit/lists/tree/tree'
import { TreeSkeleton } from '~/kit/lists/tree/tree-skeleton'
import { LoadFailure } from '~/parts/screens/load-failure'
import { isEmpty } from '~/platform/guids'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { ArrangedNetworks, NetworkNode, NetworkTreeOptions } from './arrange-networks'
import { locationIcon } from './location-icon'
import { type ChosenNetwork, chooseNode } from './chosen-network'
import { createNetworkTreeStore, notLoaded } from './network-tree-store'
import * as styles from './network-tree.css'

export interface NetworkTreeProps {
  /** The choice, which the host keeps. A record without an id gets the first location's, in place. */
  network?: ChosenNetwork
  options?: NetworkTreeOptions
  /** `network` is what counts as chosen until people choose: hosts that store a location take it from here. */
  onLoad?: (loaded: ArrangedNetworks & { network?: ChosenNetwork }) => void
  onChange: (choice: { network: ChosenNetwork }) => void
  /** People can type at once. */
  autoFocus?: boolean
}

/** All locations that people reach, to choose one of: <NetworkTree network={place} onChange={…} /> */
export const NetworkTree = observer(function NetworkTree({
  network,
  options = {},
  onLoad,
  onChange,
  autoFocus,
}: NetworkTreeProps) {
  const [store] = useState(createNetworkTreeStore)
  const { arranged, selection, keywords } = store.tree
  const { excludeTypes = [], excludeNetworks = [] } = options
  // Hosts change these lists in place.
  const newest = { ...options, excludeTypes: [...excludeTypes], excludeNetworks: [...new Set(excludeNetworks)] }
  useLayoutEffect(() => store.follow(newest, network))

  const report = useEffectEvent((loaded: ArrangedNetworks) => {
    if (network && isEmpty(network.id) && selection) change(network, { id: selection.id, name: selection.name })
    onLoad?.({ ...loaded, network: selection })
  })
  useEffect(() => {
    if (arranged) report(arranged)
  }, [arranged])

  const results = useRef<HTMLDivElement>(null)
  const [fullHeight, setFullHeight] = useState(0)
  const search = (text: string) => {
    if (!keywords) setFullHeight(results.current?.offsetHeight ?? 0)
    store.onSearch(text)
  }
  const enterResults = () => results.current?.querySelector<HTMLElement>('[role=treeitem][tabindex="0"]')?.focus()
  const enterWithArrow = (event: KeyboardEvent) => {
    if (event.key !== 'ArrowDown') return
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
        <Networks store={store} onChange={onChange} />
      </div>
    </div>
  )
})

interface NetworksProps extends Pick<NetworkTreeProps, 'onChange'> {
  store: ReturnType<typeof createNetworkTreeStore>
}

const Networks = observer(function Networks({ store, onChange }: NetworksProps) {
  const { shown, selection, hasFailed, keywords, arranged } = store.tree
  if (!shown || !arranged) {
    if (!hasFailed) return <TreeSkeleton />
    return <LoadFailure text={<InlineMarkup text={notLoaded()} />} onTryAgain={() => void store.load()} />
  }
  const { nodes, isWhole, hasMore } = shown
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
  return (
    <>
      <Tree
        aria-label={t('LOCATIONS.LABELS.LOCATIONS', 'Locations')}
        nodes={nodes}
        childrenOf={store.childrenOf}
        readChildren={store.readChildren}
        selectedId={selection?.id}
        onSelect={(node) => onChange({ network: chooseNode(node) })}
        iconOf={({ type }) => locationIcon(type)}
        // Many buildings have a "Reception".
        hintOf={(node) => (isWhole ? undefined : (findPlace(node) ?? arranged.lookup.get(node.parentId ?? '')?.name))}
      />
      {hasMore && (
        <p className={styles.more}>{t('LOCATIONS.LABELS.MORE_FOUND', 'There are more. Type on to find yours.')}</p>
      )}
    </>
  )
})

/** Where a floor or a zone lies. */
function findPlace({ zoneId, floorName, networkName }: NetworkNode): string | undefined {
  return zoneId ? `${floorName}, ${networkName}` : networkName
}
