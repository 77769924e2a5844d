import { useCurrentStateAndParams } from '@uirouter/react'
import { useNamedRow } from '~/kit/fields/use-named-row'
import type { LocationFilterProps } from '~/kit/lists/bar/location-filter'
import { routerService } from '~/platform/router/router'
import type { ParameterName } from '~/platform/router/states'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { allLocationsId } from './arrange-networks'
import { NetworkTree } from './network-tree'
import type { ChosenNetwork } from './chosen-network'
import { findNetwork } from './reachable-networks'

interface Options {
  /** What somebody looked for in one location says nothing about the next. These leave the address with it. */
  clears: readonly ParameterName[]
  /** The current location doesn't stand for all below it: "All Locations" does, and is what people see first. */
  hasAll?: boolean
  /** All that people reach can be chosen, wherever they work themselves. */
  isEverywhere?: boolean
}

/** What a directory is about, and the filter by which people change that. The `location` stands in the address. */
export function useLocationFilter({ clears, hasAll = false, isEverywhere = false }: Options): {
  networkId: string
  /** The same, with its name as soon as that is known. */
  location: { id: string; name?: string }
  locationFilter: LocationFilterProps
} {
  const { location } = useCurrentStateAndParams().params
  const { currentNetworkId, currentNetworkName } = sessionService.getUserSession()
  const current = { id: String(currentNetworkId), name: currentNetworkName }
  const usual = hasAll ? { id: allLocationsId, name: t('LOCATIONS.LABELS.ALL', 'All Locations') } : current
  // Older links say "all" for what people see first.
  const isElsewhere = location && location !== allLocationsId && location !== usual.id
  const shown = useNamedRow<ChosenNetwork>(isElsewhere ? { id: String(location) } : usual, findNetwork)
  const networkId = shown?.id ?? usual.id
  return {
    networkId,
    location: { id: networkId, name: shown?.name },
    locationFilter: {
      name: shown?.name ?? '…',
      isOn: Boolean(isElsewhere),
      picker: (close) => (
        <NetworkTree
          network={{ id: networkId, name: shown?.name }}
          options={
            hasAll ? { includeAllLocations: true, ...(!isEverywhere && { rootNetwork: current.id }) } : undefined
          }
          onChange={({ network }) => {
            close()
            void routerService.changeParameters({
              ...Object.fromEntries(clears.map((name) => [name, null])),
              location: network.id === usual.id ? null : network.id,
            })
          }}
        />
      ),
    },
  }
}
