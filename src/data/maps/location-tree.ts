import type { Network } from '~/data/locations/network'
import { networkService } from '~/data/locations/network-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { emptyGuid } from '~/platform/guids'
import { serviceUtils } from '~/platform/requests/service-utils'
import type { StateReference } from '~/platform/router/states'
import { sessionService } from '~/platform/session/session-service'
import type { Building } from './building'
import { buildingClient } from './building-client'

/**
 * A location in the tree of the map screens. Nodes lead to their parents and back: a deep copy takes the whole tree
 * along, and JSON can't write it.
 */
export interface LocationNode extends Omit<Network, 'parent' | 'subNetworks'> {
  /** Missing at the top of the tree. */
  parent?: LocationNode
  subNetworks: LocationNode[]
  /** Of a building. Its floors aren't part of the tree: they are read when somebody opens it. */
  building?: Building
}

export interface LocationTree {
  /** The top nodes. */
  networks: LocationNode[]
  /** All nodes by their ids. */
  networkLookup: Map<string, LocationNode>
}

interface TreeOptions {
  /** Where the tree begins, if not where somebody works at the moment. The empty id stands for the top location. */
  rootNetworkId?: string
  /** All top locations, for organisations with several. */
  enableMultiLocations?: boolean
}

/** The locations that the map screens have read or made. */
const knownLocations = new Map<string, LocationNode>()

export const locationTree = {
  async getNetworkTree({ rootNetworkId, enableMultiLocations }: TreeOptions = {}): Promise<LocationTree> {
    const startIds =
      rootNetworkId === emptyGuid()
        ? await readTopLocationIds(enableMultiLocations)
        : [String(rootNetworkId ?? sessionService.getUserSession().currentNetworkId)]
    const networkLookup: LocationTree['networkLookup'] = new Map()
    const networks = await Promise.all(startIds.map((id) => buildTreeFromNetwork(id, networkLookup)))
    networkLookup.forEach(locationTree.keepNetwork)
    return { networks, networkLookup }
  },

  /** One of the locations that the trees have brought, or that somebody has made since. Asks nobody. */
  getNetwork: (id: string | undefined): LocationNode | undefined => knownLocations.get(id ?? ''),
  keepNetwork: (location: LocationNode): void => void knownLocations.set(location.id, location),

  /** The way from the top down to a location. Those above it come with a link to their page. */
  getNetworkBreadcrumbs(location: LocationNode): (LocationNode & { uiSref?: StateReference })[] {
    const way: ReturnType<typeof locationTree.getNetworkBreadcrumbs> = [location]
    for (let { parent } = location; parent?.name; { parent } = parent) {
      way.unshift({ ...parent, uiSref: { state: 'map.location', params: { networkid: parent.id } } })
    }
    return way
  },
}

async function readTopLocationIds(hasSeveral = false): Promise<string[]> {
  const filters = [
    { key: 'parentids', value: emptyGuid() },
    { key: 'traversesubnetworks', value: false },
  ]
  const { items } = await networkService.getNetworks({ filters, ...(!hasSeveral && { limit: 1 }) })
  return items.map(({ id }) => id)
}

async function buildTreeFromNetwork(startId: string, lookup: LocationTree['networkLookup']): Promise<LocationNode> {
  const filters = [
    { key: 'parentnetworkid', value: startId },
    { key: 'includesubnetworks', value: true },
  ]
  const [start, { items: buildings }] = await Promise.all([
    networkService.getNetwork(startId, true),
    serviceUtils.getAllItemsPaged(buildingClient.getBuildings, { limit: 200, filters }),
  ])
  if (!start) throw new Error('The tree has no beginning.')
  // The list has only what lies below.
  const own = start.type === RAZEnums.NetworkType.Building ? await buildingClient.getBuilding(startId) : null
  const buildingsById = new Map([...buildings, ...(own ? [own] : [])].map((building) => [building.id, building]))

  function toNode(location: Network, parent?: LocationNode): LocationNode {
    const node: LocationNode = { ...location, parent, building: buildingsById.get(location.id), subNetworks: [] }
    lookup.set(node.id, node)
    node.subNetworks = location.subNetworks.map((below) => toNode(below, node))
    return node
  }
  return toNode(start)
}
