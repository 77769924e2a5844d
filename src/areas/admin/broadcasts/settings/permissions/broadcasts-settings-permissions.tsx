import { GrantList } from '~/parts/grants/grant-list'
import { toLocationId } from '~/parts/locations/location-id'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { useListQuery } from '~/parts/records/use-list-query'
import { modalService } from '~/platform/dialogs'
import { getBroadcastGrants } from './broadcast-grants'

/** Who may send broadcasts, and where. */
export default function BroadcastsSettingsPermissions() {
  const { networkId, locationFilter } = useLocationFilter({ clears: [], hasAll: true })
  const { bar, list } = useListQuery('broadcasts.settings.permissions', [], [])
  const locationId = toLocationId(networkId)
  return (
    <GrantList
      kind={getBroadcastGrants()}
      bar={bar}
      list={list}
      locationId={locationId}
      locationFilter={locationFilter}
      openGrant={(item) =>
        modalService.ask({
          component: 'broadcastsPermissionsModal',
          size: 'broadcasts-permissions',
          resolve: { item, location: { id: locationId } },
        })
      }
    />
  )
}
