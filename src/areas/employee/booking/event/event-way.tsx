import { Route } from 'lucide-react'
import type { ReservationEvent } from '~/data/reservations/reservation'
import { reservationSidebarHelper } from '~/data/reservations/reservation-sidebar-helper'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { Button } from '~/kit/buttons/button'
import { t } from '~/platform/texts/texts'
import { isBookingOver } from './event-controls'

/** Whoever is asked to a room may never have been there. */
export function EventWay({ event }: { event: ReservationEvent }) {
  const place = event.resources.length > 1 ? undefined : event.resource
  if (!place?.floorId || !browseReservationUIService.isWayfindingEnabled() || isBookingOver(event)) return null
  return (
    <Button category="blind" icon={Route} onClick={() => reservationSidebarHelper.openPathfinderMapView(place)}>
      {t('EMPLOYEEAPP.RESERVATIONS.MAP.SHOW_WAY', 'Show the way')}
    </Button>
  )
}
