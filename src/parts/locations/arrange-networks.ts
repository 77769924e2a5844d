import type { Network } from '~/data/locations/network'
import { mayChangeFor } from '~/data/locations/own-places'
import type { IconShape } from '~/kit/icons/icon'
import { isEmpty } from '~/platform/guids'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { byName } from '~/platform/texts/order'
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
  /** Only those that the signed-in person administers, or whose channels. */
  changeableOnly?: boolean
  /** Types that can't be chosen, such as "Building". What lies below them can. */
  excludeTypes?: readonly string[]
  /** Ids that can't be chosen. An observable list may change in place. */
  excludeNetworks?: readonly string[]
  /** Ids of locations that can't be chosen, nor anything below them. */
  excludeBranches?: readonly string[]
  /** Floors and zones that the signed-in person may not manage can't be chosen. */
  excludeManagementPermission?: boolean
  /** Says why, in place of our own words. With `excludeTypes` it is about those, and not about missing rights. */
  disabledTooltip?: string
  /** What can't be chosen goes, with all below it. */
  prune?: boolean
  /** The tree begins with this location. */
  rootNetwork?: string
  /** Begins with `rootNetwork` only if people reach what lies above it; else with all that they reach. */
  accessibleNetworksOnly?: boolean
  /** An entry "All Locations" at the top, with the id "all". */
  includeAllLocations?: boolean
  /** Entries at the top that are no locations, such as "All resources". */
  entries?: readonly TreeEntry[]
  /** Buildings open, and their floors can be chosen too. */
  includeFloors?: boolean
  /** The same, with the zones of each floor. */
  includeZones?: boolean
}

export interface TreeEntry {
  id: string
  name: string
  icon?: IconShape
  /** A line below the name. */
  hint?: string
  /** Makes it a heading that can't be chosen: a press shows and hides these. */
  entries?: readonly TreeEntry[]
}

/** A location, floor or zone as a tree shows it. "All Locations" has no more than a name. */
export interface NetworkNode
  extends
    Partial<Omit<Network, 'subNetworks' | '_dtoType'>>,
    Pick<ChosenNetwork, 'networkId' | 'networkName' | 'floorId' | 'floorName' | 'zoneId' | 'zoneName'> {
  id: string
  name: string
  icon?: IconShape
  hint?: string
  isHeading?: boolean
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
  const { prune, accessibleNetworksOnly, rootNetwork } = options
  const { findExclusion, findMissingRight } = createCheck(options)
  const branches = new Set(options.excludeBranches)
  const lookup = new Map<string, NetworkNode>()

  const arrange = (list: readonly Network[], reasonAbove?: string): NetworkNode[] => {
    const nodes: NetworkNode[] = []
    for (const network of list.toSorted(byName)) {
      const reasonForAll = reasonAbove ?? (branches.has(network.id) ? whyExcluded(options) : undefined)
      const disabledTooltip = reasonForAll ?? findExclusion(network) ?? findMissingRight(network.id)
      const disabled = disabledTooltip !== undefined
      if (disabled && prune) continue
      const node: NetworkNode = { ...network, disabled, ...(disabled && { disabledTooltip }), subNetworks: [] }
      if (!lookup.has(node.id)) lookup.set(node.id, node)
      node.subNetworks = arrange(network.subNetworks, reasonForAll)
      nodes.push(node)
    }
    return nodes
  }

  const root = accessibleNetworksOnly && rootNetwork ? findNetwork(rootNetwork, found) : undefined
  // Where people reach nothing above it, the server puts it at the top itself.
  const networks = arrange(root && !isEmpty(root.parentId) ? [root] : found)
  const arrangeEntry = ({ entries, ...entry }: TreeEntry): NetworkNode => {
    const subNetworks = (entries ?? []).map(arrangeEntry)
    const node = { ...entry, ...(entries && { isHeading: true }), disabled: false, subNetworks }
    lookup.set(node.id, node)
    return node
  }
  return { networks: [...listEntries(options).map(arrangeEntry), ...networks], lookup }
}

const listEntries = ({ includeAllLocations, entries = [] }: NetworkTreeOptions): readonly TreeEntry[] =>
  includeAllLocations ? [{ id: allLocationsId, name: t('LOCATIONS.LABELS.ALL', 'All Locations') }, ...entries] : entries

const whyExcluded = ({ disabledTooltip }: NetworkTreeOptions) =>
  disabledTooltip || t('LOCATIONS.LABELS.EXCLUDED', 'This location can’t be chosen here.')

/** Both answer why something can't be chosen; nothing when it can. */
export function createCheck(options: NetworkTreeOptions) {
  const { networkAdminOnly, channelPublisherOnly, disabledTooltip, excludeTypes, excludeNetworks } = options
  const types = new Set(excludeTypes)
  const ids = new Set(excludeNetworks)
  // A sentence about types would be wrong about rights.
  const sentence = types.size > 0 ? undefined : disabledTooltip
  return {
    findExclusion: ({ id, type = '' }: Pick<Network, 'id' | 'type'>): string | undefined =>
      types.has(type) || ids.has(id) ? whyExcluded(options) : undefined,
    findMissingRight(networkId: string): string | undefined {
      if (options.changeableOnly && !mayChangeFor([networkId])) {
        return sentence || t('LOCATIONS.LABELS.NOT_YOURS', 'You don’t look after this location.')
      }
      if (channelPublisherOnly) {
        return permissionHelper.canCreateChannels(networkId)
          ? undefined
          : sentence || t('LOCATIONS.LABELS.NO_CHANNELS', 'You can’t create channels in this location.')
      }
      return !networkAdminOnly || permissionHelper.isNetworkAdmin(networkId)
        ? undefined
        : sentence || t('LOCATIONS.LABELS.NOT_ADMIN', 'You don’t administer this location.')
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
