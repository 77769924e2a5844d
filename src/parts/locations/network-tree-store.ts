import { observable, observableRef, observableStruct, runInAction } from 'mobx'
import type { Network } from '~/data/locations/network'
import { networkService } from '~/data/locations/network-service'
import type { MapsEvent } from '~/data/maps/map-events'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isEmpty } from '~/platform/guids'
import { change } from '~/platform/records'
import { largestPage } from '~/platform/requests/criteria'
import { latest } from '~/platform/requests/task'
import { isNamedLike } from '~/platform/texts/plain-words'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { type ArrangedNetworks, type NetworkNode, type NetworkTreeOptions, arrangeNetworks } from './arrange-networks'
import { type BuildingFloors, arrangeFloors, readBuildingFloors, readClosedPlaces } from './building-floors'
import { type ChosenNetwork, chooseNode, findPlaceOf, isInBuilding } from './chosen-network'

export type NetworkTreeStore = ReturnType<typeof createNetworkTreeStore>

/**
 * The locations of one tree. It reads them once, and again when some have changed: whatever is chosen, excluded or
 * searched for needs no request. Floors come when somebody opens their building.
 */
export function createNetworkTreeStore() {
  const readNewest = latest(readNetworks)
  /** Where the locations were read, and for which choice. */
  let asked: { source: string; id: string | undefined } | undefined
  /** The choice whose building was read for it. */
  let wayRead: string | undefined
  let arePermissionsAsked = false

  /** By the building's id. */
  const floorsRead = observable.map<string, BuildingFloors>([], { deep: false })
  const floorsAsked = new Map<string, Promise<void>>()

  const tree = observable(
    {
      options: {} as NetworkTreeOptions,
      chosen: undefined as ChosenNetwork | undefined,
      /** Where the chosen floor or zone lies, if the host doesn't say. */
      placed: undefined as ChosenNetwork | undefined,
      found: undefined as readonly Network[] | undefined,
      isReading: false,
      hasFailed: false,
      keywords: '',
      /** Floors and zones that people may not manage. */
      closed: undefined as ReadonlySet<string> | undefined,

      get arranged(): ArrangedNetworks | undefined {
        return this.found && arrangeNetworks(this.found, this.options)
      },
      /** The floors of each building that was opened. */
      get floors(): ReadonlyMap<string, NetworkNode[]> {
        const floors = new Map<string, NetworkNode[]>()
        for (const [id, read] of floorsRead) {
          const building = this.arranged?.lookup.get(id)
          if (building) floors.set(id, arrangeFloors(read, building, this.options, this.closed))
        }
        return floors
      },
      /** What people have chosen, or what counts until they do. */
      get selection(): ChosenNetwork | undefined {
        const { chosen, placed, arranged, options } = this
        if (placed && placed.id === chosen?.id) return placed
        if (!arranged || !isEmpty(chosen?.id)) return chosen
        const firstNode = [...arranged.lookup.values()].find(({ disabled, isHeading }) => !disabled && !isHeading)
        const first = firstNode && chooseNode(firstNode)
        if (chosen) return first
        if (options.autoSelectFirstNetwork === false) return undefined
        if (options.includeAllLocations) return arranged.networks[0] && chooseNode(arranged.networks[0])
        return options.accessibleNetworksOnly ? undefined : first
      },
      /** The whole tree, or the locations that are searched for, one below the other. */
      get shown(): ShownNetworks | undefined {
        const { arranged } = this
        const words = this.keywords.trim()
        if (!arranged || !words) return arranged && { nodes: arranged.networks, isWhole: true }
        const nodes: NetworkNode[] = []
        const floors = [...this.floors.values()].flat()
        const inside = floors.flatMap((floor) => [floor, ...floor.subNetworks])
        for (const node of [...arranged.lookup.values(), ...inside]) {
          if (node.isHeading || !isNamedLike(node.name, words)) continue
          if (nodes.length === mostMatches) return { nodes, hasMore: true }
          nodes.push(node)
        }
        return { nodes }
      },
    },
    { options: observableStruct, chosen: observableRef },
    { deep: false },
  )

  async function load(): Promise<void> {
    change(tree, { hasFailed: false, isReading: true })
    try {
      change(tree, { found: await readNewest(tree.options), isReading: false })
      readWayToChoice()
    } catch {
      change(tree, { hasFailed: true, isReading: false })
      if (tree.found) notificationHelper.showError(notLoaded())
    }
  }

  const canOpen = ({ type }: NetworkNode) =>
    type === RAZEnums.NetworkType.Building && Boolean(tree.options.includeFloors || tree.options.includeZones)

  /** Whoever opens a building while its floors are on their way waits for the same answer. */
  function readChildren({ id }: NetworkNode): Promise<void> {
    const asked = floorsAsked.get(id)
    if (asked) return asked
    const reading = readBuildingFloors(id, tree.options)
      .then((floors) => runInAction(() => void floorsRead.set(id, floors)))
      .finally(() => floorsAsked.delete(id))
    floorsAsked.set(id, reading)
    return reading
  }

  /** What lies in a building is in the tree only once that is read. */
  function readWayToChoice(): void {
    const { selection: chosen, arranged } = tree
    let node = arranged?.lookup.get(locationOf(chosen))
    if (!arranged || !node || wayRead === chosen?.id) return
    wayRead = chosen?.id
    for (; node; node = arranged.lookup.get(node.parentId ?? '')) {
      const isOnWay = node.id !== chosen?.id && canOpen(node) && !floorsRead.has(node.id)
      // People have heard of it, and can open the building themselves.
      if (isOnWay) readChildren(node).catch(() => {})
    }
  }

  /** A host may know no more of a floor or zone than its id. */
  async function placeChoice(chosen: ChosenNetwork | undefined): Promise<void> {
    if (!isInBuilding(chosen) || !isEmpty(chosen.networkId) || tree.placed?.id === chosen.id) return
    change(tree, { placed: chosen })
    const place = await findPlaceOf(chosen).catch(() => undefined)
    if (!place || tree.placed?.id !== chosen.id) return
    change(tree, { placed: { ...chosen, ...place } })
    readWayToChoice()
  }

  /** What isn't known stays open: the server refuses what it doesn't allow. */
  async function readPermissions(): Promise<void> {
    if (arePermissionsAsked) return
    arePermissionsAsked = true
    const closed = await readClosedPlaces().catch(() => undefined)
    change(tree, { closed })
  }

  /** Where the choice lay, if it is gone. */
  function findRefuge(gone: readonly string[]): NetworkNode | undefined {
    const { selection, arranged } = tree
    const home = locationOf(selection)
    if (![home, selection?.floorId ?? '', selection?.id ?? ''].some((id) => gone.includes(id))) return undefined
    let node = arranged?.lookup.get(home)
    while (node && gone.includes(node.id)) node = arranged?.lookup.get(node.parentId ?? '')
    return node
  }

  /** Those of buildings that nobody has opened come when somebody does. */
  function readFloorsAgain(floorId: string, buildingId?: string): void {
    for (const [id, { floors }] of floorsRead) {
      const building = tree.arranged?.lookup.get(id)
      const isConcerned = id === buildingId || floors.some((floor) => floor.id === floorId)
      // People hear of a failure, and the floors stay as they were.
      if (building && isConcerned) readChildren(building).catch(() => {})
    }
  }

  return {
    tree,
    load,
    /**
     * Takes in what becomes of locations and floors, wherever that happens. `choose` gets a new location, and what lay
     * around the choice when that is gone.
     */
    hear(event: MapsEvent, choose: (network: ChosenNetwork) => void): void {
      if (event.state !== 'success') return
      const refuge = findRefuge(listGone(event))
      if (refuge) choose(chooseNode(refuge))
      switch (event.type) {
        case NetworkCreate: {
          const { id, name, type } = event.item
          void load().then(() => choose(chooseNode({ id, name, type, disabled: false, subNetworks: [] })))
          return
        }
        case NetworkUpdate:
        case NetworkDelete:
        case BatchNetworkUpdate:
        case BatchNetworkDelete:
          return void load()
        case FloorCreate:
        case FloorUpdate:
          return readFloorsAgain(event.item.id, event.item.buildingId)
        case FloorDelete:
          return readFloorsAgain(event.item)
      }
    },
    readChildren,
    /** Nothing for a building that nobody has opened yet. */
    childrenOf(node: NetworkNode): readonly NetworkNode[] | undefined {
      if (!tree.shown?.isWhole) return []
      if (!canOpen(node)) return node.subNetworks
      const floors = tree.floors.get(node.id)
      return floors && [...node.subNetworks, ...floors]
    },
    onSearch: (keywords: string) => change(tree, { keywords }),

    /** Takes what the host says now. Only for other locations, or for a choice that nobody knows, they are read again. */
    follow(options: NetworkTreeOptions, chosen: ChosenNetwork | undefined): void {
      change(tree, { options, chosen })
      void placeChoice(chosen)
      if (options.excludeManagementPermission) void readPermissions()
      const source = JSON.stringify([options.rootNetwork, options.accessibleNetworksOnly])
      const id = locationOf(chosen)
      const isOther = asked?.source !== source
      const isUnknown = !isEmpty(id) && asked?.id !== id && tree.arranged?.lookup.has(id) === false
      if (!isOther && !isUnknown) return readWayToChoice()
      asked = { source, id }
      if (isOther) change(tree, { found: undefined })
      void load()
    },
  }
}

/** The building, for a floor or a zone. */
const locationOf = (chosen: ChosenNetwork = {}): string => (isInBuilding(chosen) ? chosen.networkId : chosen.id) ?? ''

const {
  NetworkCreate,
  NetworkUpdate,
  NetworkDelete,
  BatchNetworkUpdate,
  BatchNetworkDelete,
  FloorCreate,
  FloorUpdate,
  FloorDelete,
} = ConsoleEventEnums.Maps

/** The ids of what an event takes away. Floors that go together also go one by one. */
function listGone(event: MapsEvent): string[] {
  if (event.state !== 'success') return []
  if (event.type === NetworkDelete) return [event.item.id]
  if (event.type === FloorDelete) return [event.item]
  return event.type === BatchNetworkDelete ? event.successItems.map(({ id }) => id) : []
}

interface ShownNetworks {
  nodes: NetworkNode[]
  isWhole?: boolean
  /** There are more hits than anybody would read. */
  hasMore?: boolean
}

const mostMatches = 31

async function readNetworks({ rootNetwork, accessibleNetworksOnly }: NetworkTreeOptions): Promise<Network[]> {
  if (!rootNetwork || accessibleNetworksOnly) return readFrom(0)
  const network = await networkService.getNetwork(rootNetwork, true)
  return network ? [network] : []
}

/** The top locations, with the others inside them. Hardly anybody has more of them than one page holds. */
async function readFrom(start: number): Promise<Network[]> {
  const { items } = await networkService.getNetworks({ maxResults: -1, sortBy: 'name', ...(start > 0 && { start }) })
  return items.length < largestPage ? items : [...items, ...(await readFrom(start + items.length))]
}

/** The words for when the locations don't come. */
export const notLoaded = (): string =>
  t('LOCATIONS.ERRORS.NOT_LOADED', 'Failed to get your networks.<br>Please try again.')
