import { GrantList } from '~/parts/grants/grant-list'
import { toLocationId } from '~/parts/locations/location-id'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { useListQuery } from '~/parts/records/use-list-query'
import { modalService } from '~/platform/dialogs'
import { getFacilitatorGrants } from './facilitator-grants'

/** Who looks after other hosts' visitors, and where. */
export default function VisitorsSettingsGatekeepers() {
  const { networkId, locationFilter } = useLocationFilter({ clears: [], hasAll: true })
  const { bar, list } = useListQuery('visitors.settings.gatekeepers', [], [])
  const locationId = toLocationId(networkId)
  return (
    <GrantList
      kind={getFacilitatorGrants()}
      bar={bar}
      list={list}
      locationId={locationId}
      locationFilter={locationFilter}
      openGrant={(item) =>
        modalService.ask({
          component: 'visitorsGatekeeperModal',
          size: 'visitors-gatekeeper',
          resolve: { item, location: { id: locationId } },
        })
      }
    />
  )
}
