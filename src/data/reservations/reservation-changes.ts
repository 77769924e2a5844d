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

/** Hears when bookings and places may stand otherwise, since something was booked, changed or cancelled in the app. */
export const onReservationChange = (onChange: () => void): (() => void) =>
  reservationEvents.subscribe(({ type, state }) => {
    if (state === 'success' && changing.includes(type)) onChange()
  })
