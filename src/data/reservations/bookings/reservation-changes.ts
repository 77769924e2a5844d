import { onComingBack } from '~/platform/browser/coming-back'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { reservationEvents } from './reservation-events'

const { ReservationCreate, ReservationUpdate, ReservationDelete, EventCancel, EventDelete, EventRemoveAttendance } =
  ConsoleEventEnums.Reservations
const changing: readonly string[] = [
  ReservationCreate,
  ReservationUpdate,
  ReservationDelete,
  EventCancel,
  EventDelete,
  EventRemoveAttendance,
]

/**
 * Hears when bookings and places may stand otherwise: something was booked, changed or cancelled in the app, or people come
 * back to it. Meanwhile others have booked, and it may be time to check in.
 */
export function onReservationChange(onChange: () => void): () => void {
  const unsubscribe = reservationEvents.subscribe(({ type, state }) => {
    if (state === 'success' && changing.includes(type)) onChange()
  })
  const stopReturning = onComingBack(onChange)
  return () => {
    unsubscribe()
    stopReturning()
  }
}
