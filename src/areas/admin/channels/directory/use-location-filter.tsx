import { useCurrentStateAndParams } from '@uirouter/react'
import { networkService } from '~/data/locations/network-service'
import { useNamedRow } from '~/kit/fields/use-named-row'
import type { LocationFilterProps } from '~/kit/lists/bar/location-filter'
import { allLocationsId } from '~/parts/locations/arrange-networks'
import { NetworkTree } from '~/parts/locations/network-tree'
import type { ChosenNetwork } from '~/parts/locations/network-tree-store'
import { routerService } from '~/platform/router/router'
import { sessionService } from '~/platform/session/session-service'

/** Whose channels the directory shows, and the filter by which people change that. It stands in the address. */
export function useLocationFilter(): { networkId: string; locationFilter: LocationFilterProps } {
  const { location } = useCurrentStateAndParams().params
  const { currentNetworkId, currentNetworkName } = sessionService.getUserSession()
  const current = { id: String(currentNetworkId), name: currentNetworkName }
  // "all" stands for the current location in older links.
  const isElsewhere = location && location !== allLocationsId && location !== current.id
  const shown = useNamedRow<ChosenNetwork>(isElsewhere ? { id: String(location) } : current, findNetwork)
  const networkId = shown?.id ?? current.id
  return {
    networkId,
    locationFilter: {
      name: shown?.name ?? '…',
      isOn: Boolean(isElsewhere),
      picker: (close) => (
        <NetworkTree
          network={{ id: networkId, name: shown?.name }}
          onChange={({ network }) => {
            close()
            // What somebody looked for in one location says nothing about the next.
            const open = { search: null, publishto: null, channelgroups: null }
            void routerService.changeParameters({ ...open, location: network.id === current.id ? null : network.id })
          }}
        />
      ),
    },
  }
}

const findNetwork = (id: string) =>
  networkService.getNetworks({ filters: [{ key: 'ids', value: id }], limit: 1 }).map(({ items }) => items[0])
