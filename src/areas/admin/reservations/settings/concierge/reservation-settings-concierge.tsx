import { GrantList } from '~/parts/grants/grant-list'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { useListQuery } from '~/parts/records/use-list-query'
import { modalService } from '~/platform/dialogs'
import { toLocationId } from '~/parts/locations/location-id'
import { getConciergeGrants } from './concierge-grants'

/** Who looks after other people's reservations, and where. */
export default function ReservationSettingsConcierge() {
  const { networkId, locationFilter } = useLocationFilter({ clears: [], hasAll: true })
  const { bar, list } = useListQuery('reservations.settings.concierge', [], [])
  const locationId = toLocationId(networkId)
  return (
    <GrantList
      kind={getConciergeGrants()}
      bar={bar}
      list={list}
      locationId={locationId}
      locationFilter={locationFilter}
      openGrant={(item) =>
        modalService.ask({ component: 'reservationConciergeModal', resolve: { item, location: { id: locationId } } })
      }
    />
  )
}
