import { translateEventStatus } from '~/data/reservations/bookings/event-labels'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'

const { Checkin, NotConfirmed } = ReservationEnums.EventStatus

/** How a reservation stands, as the console says it. */
export function writeEventStatus(status: string): string {
  if (status === NotConfirmed) return t('RESERVATIONS.LIST.NOT_CONFIRMED', 'Not Confirmed')
  if (status === Checkin) return t('RESERVATIONS.LIST.CHECK_IN', 'Check-in')
  return translateEventStatus(status)
}
