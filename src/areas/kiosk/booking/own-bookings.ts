import { deviceRecord } from '~/platform/storage/device-record'

const stored = deviceRecord('a guest’s bookings', () => 'guestReservations')

/**
 * Servers don't say whose a guest's booking is. So the phone remembers those that were made with it, also for when somebody
 * scans the code at the door again.
 */
export const ownBookings = {
  add(reservationId: string): void {
    stored.write([reservationId, ...read().filter((id) => id !== reservationId)].slice(0, 20))
  },
  has: (reservationId: string | undefined): boolean => reservationId !== undefined && read().includes(reservationId),
}

function read(): unknown[] {
  const ids = stored.read()
  return Array.isArray(ids) ? ids : []
}
