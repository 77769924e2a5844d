import type { FinderOptions } from '~/data/reservations/drawer-options'
import type { ReservableResource } from '~/data/reservations/reservable-resource'
import { reservationSidebarHelper } from '~/data/reservations/reservation-sidebar-helper'
import { Button } from '~/kit/buttons/button'
import { CardRow } from '~/kit/layout/card'
import { PlacePicture } from '~/parts/reservations/place-picture'
import { t } from '~/platform/texts/texts'

export interface ResourceListOptions extends Omit<FinderOptions, 'maxAllowedResources'> {
  /** The most places that the booking may hold. */
  maxAllowedResources: number
  /** Nobody can add or remove any. */
  readOnly?: boolean
  /** Buildings are looked for, in place of what lies in them. */
  isBuildingPass?: boolean
  /** Of a booking in an outside calendar, one of the places that it had there stays. */
  preventRemoveAllProviderResources?: boolean
  /** The address under which that calendar keeps it: its place can't be removed. */
  providerOrganizerUsername?: string
}

interface Props {
  resources: readonly ReservableResource[]
  options: ResourceListOptions
  onChange: (resources: readonly ReservableResource[]) => void
}

/** The places of a booking. People remove some, and look for others. */
export function ReservationSidebarResourceList({ resources, options, onChange }: Props) {
  const find = async () => {
    const { openBuildingFinderSidebar, openResourceFinderSidebar } = reservationSidebarHelper
    const open = options.isBuildingPass ? openBuildingFinderSidebar : openResourceFinderSidebar
    const found = await open(resources, options).result.catch(() => [])
    const added = found.filter(({ id }) => !resources.some((place) => place.id === id))
    if (added.length > 0) onChange([...resources, ...added])
  }
  return (
    <div>
      <ul>
        {resources.map((place) => (
          <CardRow key={place.id} picture={<PlacePicture place={place} size={56} />} title={place.name} />
        ))}
      </ul>
      <Button category="blind" size="small" onClick={() => void find()}>
        {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.ADD_PLACE', 'Add a place')}
      </Button>
    </div>
  )
}
