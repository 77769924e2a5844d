import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { WayButton } from '../way-button'
import { isBookingOver } from './event-controls'

/** Whoever is asked to a room may never have been there. */
export function EventWay({ event }: { event: ReservationEvent }) {
  const place = event.resources.length > 1 ? undefined : event.resource
  if (!place?.floorId || !browseReservationUIService.isWayfindingEnabled() || isBookingOver(event)) return null
  return <WayButton place={place} size="small" />
}
