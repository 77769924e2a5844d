import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react'
import { mapEvents } from '~/data/maps/map-events'
import { isEmpty } from '~/platform/guids'
import { change } from '~/platform/records'
import type { ArrangedNetworks, NetworkTreeOptions } from './arrange-networks'
import type { ChosenNetwork } from './chosen-network'
import { createNetworkTreeStore, type NetworkTreeStore } from './network-tree-store'

export interface NetworkTreeChoice {
  /** The choice, which the host keeps. A record without an id gets the first location's, in place. */
  network?: ChosenNetwork
  options?: NetworkTreeOptions
  /** `network` is what counts as chosen until people choose: hosts that store a location take it from here. */
  onLoad?: (loaded: ArrangedNetworks & { network?: ChosenNetwork }) => void
  /** People have chosen; or what was chosen is gone, and this lay around it; or there is a new location. */
  onChange: (choice: { network: ChosenNetwork }) => void
}

/**
 * The locations behind a `NetworkTreeView`, for pages that need them whether a tree is on show or not. The component is an
 * `observer`.
 */
export function useNetworkTree({ network, options = {}, onLoad, onChange }: NetworkTreeChoice): NetworkTreeStore {
  const [store] = useState(createNetworkTreeStore)
  const { arranged, selection } = store.tree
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

  const choose = useEffectEvent((chosen: ChosenNetwork) => onChange({ network: chosen }))
  useEffect(() => mapEvents.subscribe((event) => store.hear(event, (chosen) => choose(chosen))), [store])
  return store
}
