import { observable, observableRef, observableStruct } from 'mobx'
import type { Network } from '~/data/locations/network'
import { networkService } from '~/data/locations/network-service'
import { isEmpty } from '~/platform/guids'
import { change } from '~/platform/records'
import { largestPage } from '~/platform/requests/criteria'
import { latest } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { type ArrangedNetworks, type NetworkNode, type NetworkTreeOptions, arrangeNetworks } from './arrange-networks'

/** The chosen location, as the host keeps it. */
export interface ChosenNetwork {
  id?: string
  name?: string
  type?: string
}

/** The locations of one tree. It reads them once: whatever is chosen, excluded or searched for later needs no request. */
export function createNetworkTreeStore() {
  const readNewest = latest(readNetworks)
  /** Where the locations were read, and for which choice. */
  let asked: { source: string; id: string | undefined } | undefined

  const tree = observable(
    {
      options: {} as NetworkTreeOptions,
      chosen: undefined as ChosenNetwork | undefined,
      found: undefined as readonly Network[] | undefined,
      hasFailed: false,
      keywords: '',

      get arranged(): ArrangedNetworks | undefined {
        return this.found && arrangeNetworks(this.found, this.options)
      },
      /** What people have chosen, or what counts until they do. */
      get selection(): ChosenNetwork | undefined {
        const { chosen, arranged, options } = this
        if (!arranged || !isEmpty(chosen?.id)) return chosen
        const first = [...arranged.lookup.values()].find(({ disabled }) => !disabled)
        if (chosen) return first
        if (options.autoSelectFirstNetwork === false) return undefined
        if (options.includeAllLocations) return arranged.networks[0]
        return options.accessibleNetworksOnly ? undefined : first
      },
      /** The whole tree, or the locations that are searched for, one below the other. */
      get shown(): ShownNetworks | undefined {
        const { arranged } = this
        const words = this.keywords.trim().toLowerCase()
        if (!arranged || !words) return arranged && { nodes: arranged.networks, isWhole: true }
        const nodes: NetworkNode[] = []
        for (const node of arranged.lookup.values()) {
          if (!node.name.toLowerCase().includes(words)) continue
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
    change(tree, { hasFailed: false })
    try {
      change(tree, { found: await readNewest(tree.options) })
    } catch {
      change(tree, { hasFailed: true })
      if (tree.found) notificationHelper.showError(notLoaded())
    }
  }

  return {
    tree,
    load,
    onSearch: (keywords: string) => change(tree, { keywords }),

    /** Takes what the host says now. Only for other locations, or for a choice that nobody knows, they are read again. */
    follow(options: NetworkTreeOptions, chosen: ChosenNetwork | undefined): void {
      change(tree, { options, chosen })
      const source = JSON.stringify([options.rootNetwork, options.accessibleNetworksOnly])
      const id = chosen?.id ?? ''
      const isOther = asked?.source !== source
      const isUnknown = !isEmpty(id) && asked?.id !== id && tree.arranged?.lookup.has(id) === false
      if (!isOther && !isUnknown) return
      asked = { source, id }
      if (isOther) change(tree, { found: undefined })
      void load()
    },
  }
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
