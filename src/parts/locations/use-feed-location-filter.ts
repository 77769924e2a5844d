import { permissionHelper } from '~/platform/permissions/permission-helper'
import type { ParameterName } from '~/platform/router/states'
import { allLocationsId } from './arrange-networks'
import { useLocationFilter } from './use-location-filter'

/**
 * The same for topics and communities, and for what people write there. Whoever runs a single one finds all that belongs to
 * it, also above the location where they work: as long as they choose none, there is no `networkId`.
 */
export function useFeedLocationFilter(clears: readonly ParameterName[]) {
  const { networkId, locationFilter } = useLocationFilter({
    clears,
    hasAll: !permissionHelper.isChannelManagerAdmin(),
  })
  return { networkId: networkId === allLocationsId ? undefined : networkId, locationFilter }
}
