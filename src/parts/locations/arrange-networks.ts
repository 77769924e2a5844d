import type { Network } from '~/data/locations/network'
import { isEmpty } from '~/platform/guids'
import { sort } from '~/platform/lists'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import type { ChosenNetwork } from './chosen-network'

/** Which locations people may choose, and how the others are dealt with. */
export interface NetworkTreeOptions {
  /** Without a choice, the first location that may be chosen is it. `false` leaves it open. */
  autoSelectFirstNetwork?: boolean
  /** Only those that the signed-in person administers. */
  networkAdminOnly?: boolean
  /** Only those where the signed-in person can create channels; then administering them doesn't count. */
  channelPublisherOnly?: boolean
  /** Types that can't be chosen, such as "Building". What lies below them can. */
  excludeTypes?: readonly string[]
  /** Ids that can't be chosen. An observable list may change in place. */
  excludeNetworks?: readonly string[]
  /** Says why, in place of our own words. */
  disabledTooltip?: string
  /** What can't be chosen goes, with all below it. */
  prune?: boolean
  /** The tree begins with this location. */
  rootNetwork?: string
  /** Begins with `rootNetwork` only if people reach what lies above it; else with all that they reach. */
  accessibleNetworksOnly?: boolean
  /** An entry "All Locations" at the top, with the id "all". */
  includeAllLocations?: boolean
  /** Buildings open, and their floors can be chosen too. */
  includeFloors?: boolean
  /** The same, with the zones of each floor. */
  includeZones?: boolean
}

/** A location, floor or zone as a tree shows it. "All Locations" has no more than a name. */
export interface NetworkNode
  extends
    Partial<Omit<Network, 'subNetworks' | '_dtoType'>>,
    Pick<ChosenNetwork, 'networkId' | 'networkName' | 'floorId' | 'floorName' | 'zoneId' | 'zoneName'> {
  id: string
  name: string
  disabled: boolean
  disabledTooltip?: string
  subNetworks: NetworkNode[]
}

export interface ArrangedNetworks {
  /** Those at the top, by name. */
  networks: NetworkNode[]
  /** All of them by id, from the top to the bottom of the tree. */
  lookup: ReadonlyMap<string, NetworkNode>
}

export const allLocationsId = 'all'

/** Puts locations in order, and marks those that can't be chosen. */
export function arrangeNetworks(found: readonly Network[], options: NetworkTreeOptions): ArrangedNetworks {
  const { prune, includeAllLocations, accessibleNetworksOnly, rootNetwork } = options
  const { findExclusion, findMissingRight } = createCheck(options)
  const lookup = new Map<string, NetworkNode>()

  const arrange = (list: readonly Network[]): NetworkNode[] => {
    const inOrder = [...list]
    sort(inOrder, 'name')
    const nodes: NetworkNode[] = []
    for (const network of inOrder) {
      const disabledTooltip = findExclusion(network) ?? findMissingRight(network.id)
      const disabled = disabledTooltip !== undefined
      if (disabled && prune) continue
      const node: NetworkNode = { ...network, disabled, ...(disabled && { disabledTooltip }), subNetworks: [] }
      if (!lookup.has(node.id)) lookup.set(node.id, node)
      node.subNetworks = arrange(network.subNetworks)
      nodes.push(node)
    }
    return nodes
  }

  const root = accessibleNetworksOnly && rootNetwork ? findNetwork(rootNetwork, found) : undefined
  // Where people reach nothing above it, the server puts it at the top itself.
  const networks = arrange(root && !isEmpty(root.parentId) ? [root] : found)
  if (!includeAllLocations) return { networks, lookup }
  const name = t('LOCATIONS.LABELS.ALL', 'All Locations')
  const all = { id: allLocationsId, name, disabled: false, subNetworks: [] }
  return { networks: [all, ...networks], lookup: lookup.set(all.id, all) }
}

/** Both answer why something can't be chosen; nothing when it can. */
export function createCheck({
  networkAdminOnly,
  channelPublisherOnly,
  disabledTooltip,
  excludeTypes,
  excludeNetworks,
}: NetworkTreeOptions) {
  const types = new Set(excludeTypes)
  const ids = new Set(excludeNetworks)
  return {
    findExclusion: ({ id, type = '' }: Pick<Network, 'id' | 'type'>): string | undefined =>
      types.has(type) || ids.has(id)
        ? disabledTooltip || t('LOCATIONS.LABELS.EXCLUDED', 'This location can’t be chosen here.')
        : undefined,
    findMissingRight(networkId: string): string | undefined {
      if (channelPublisherOnly) {
        return permissionHelper.canCreateChannels(networkId)
          ? undefined
          : disabledTooltip || t('LOCATIONS.LABELS.NO_CHANNELS', 'You can’t create channels in this location.')
      }
      return !networkAdminOnly || permissionHelper.isNetworkAdmin(networkId)
        ? undefined
        : disabledTooltip || t('LOCATIONS.LABELS.NOT_ADMIN', 'You don’t administer this location.')
    },
  }
}

function findNetwork(id: string, networks: readonly Network[]): Network | undefined {
  for (const network of networks) {
    const found = network.id === id ? network : findNetwork(id, network.subNetworks)
    if (found) return found
  }
  return undefined
}
