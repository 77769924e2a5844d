import type { ReservationEvent } from '~/data/reservations/reservation'
import { onReservationChange } from '~/data/reservations/reservation-changes'
import { permissionHelper } from '~/platform/permissions/permission-helper'

let last: { name: string; events: readonly ReservationEvent[] } | undefined
onReservationChange(() => (last = undefined))

/** Another person or day has other bookings. */
const nameNow = () => `${permissionHelper.getCurrentUserId()} ${new Date().toDateString()}`

/** The first of somebody's bookings as they last saw them. Whoever comes back sees them at once, unless one has changed. */
export const lastBookings = {
  read: () => (last?.name === nameNow() ? last.events : undefined),
  keep: (events: readonly ReservationEvent[]): void => void (last = { name: nameNow(), events }),
}
