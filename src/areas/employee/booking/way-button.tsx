/*
 * Draws a button that opens the pathfinder map view for the place it is given; it keeps no state
 * and doesn't ask whether wayfinding is on, so whoever draws it has to.
 */
import { Route } from 'lucide-react'
import type { PickedPlace } from '~/data/reservations/dialogs/building-map'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { Button, type ButtonProps } from '~/kit/buttons/button'
import { t } from '~/platform/texts/texts'

interface Props extends Pick<ButtonProps, 'category' | 'size'> {
  place: PickedPlace
}

/** Only where `isWayfindingEnabled`. */
export const WayButton = ({ place, category = 'blind', size }: Props) => (
  <Button
    category={category}
    size={size}
    icon={Route}
    onClick={() => reservationSidebarHelper.openPathfinderMapView(place)}
  >
    {t('EMPLOYEEAPP.RESERVATIONS.MAP.SHOW_WAY', 'Show the way')}
  </Button>
)
