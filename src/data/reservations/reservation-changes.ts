import { reservationEvents } from './reservation-events'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'

const { ReservationCreate, ReservationUpdate, ReservationDelete, EventCancel, EventDelete } =
  ConsoleEventEnums.Reservations
const changing: readonly string[] = [ReservationCreate, ReservationUpdate, ReservationDelete, EventCancel, EventDelete]

/** Hears when places may stand otherwise, since something was booked, changed or cancelled anywhere in the app. */
export const onReservationChange = (onChange: () => void): (() => void) =>
  reservationEvents.subscribe(({ type, state }) => {
    if (state === 'success' && changing.includes(type)) onChange()
  })
