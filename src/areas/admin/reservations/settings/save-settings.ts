import type { ReservationConfiguration } from '~/data/reservations/settings/reservation-configuration'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'

/** Booking goes by the new settings at once, in this client too. */
export async function saveReservationSettings(
  saving: PromiseLike<ReservationConfiguration>,
): Promise<ReservationConfiguration> {
  const saved = await saving
  void reservationSettings.refreshReservationConfiguration()
  return saved
}
