import { Building2, Globe } from 'lucide-react'
import { useMemo, useState } from 'react'
import type { NetworkNode, TreeEntry } from '~/parts/locations/arrange-networks'
import type { NetworkTreeStore } from '~/parts/locations/network-tree-store'
import { useNetworkTree } from '~/parts/locations/use-network-tree'
import { MapEnums } from '~/platform/enums/map-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { showLocation } from './open-place'

/** The locations of this area, with what stands above them. `shownId` is the one on show. The component is an `observer`. */
export function useLocationsTree(shownId?: string): NetworkTreeStore {
  const rootNetwork = String(sessionService.getUserSession().currentNetworkId)
  const [entries, setEntries] = useState<readonly TreeEntry[]>([])
  return useNetworkTree({
    network: useMemo(() => (shownId ? { id: shownId } : undefined), [shownId]),
    options: { rootNetwork, entries, autoSelectFirstNetwork: false },
    onLoad: ({ lookup }) => setEntries(findEntries([...lookup.values()], rootNetwork)),
    onChange: ({ network }) => network.id && showLocation(network.id),
  })
}

/** With a single location there is nothing to put together. */
export function findEntries(nodes: readonly NetworkNode[], rootId: string): readonly TreeEntry[] {
  const { AllLocations, AllBuildings } = MapEnums.LocationTreeNode
  const below = nodes.filter(({ id, type }) => type !== undefined && id !== rootId)
  const hasBuildings = below.some(({ type }) => type === RAZEnums.NetworkType.Building)
  return [
    ...(below.length > 0 ? [{ id: AllLocations, name: t('LOCATIONS.LABELS.ALL', 'All Locations'), icon: Globe }] : []),
    ...(hasBuildings
      ? [{ id: AllBuildings, name: t('MAPS.LABELS.ALL_BUILDINGS', 'All Buildings'), icon: Building2 }]
      : []),
  ]
}
