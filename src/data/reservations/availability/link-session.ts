import type { Reservation, ReservationEvent, ServerReservation, ServerReservationEvent } from '../bookings/reservation'
import type { Resource, ServerResource } from '../places/resource'

/** Lets a guest book a place through the code on its door. */
export interface LinkSession extends SessionDetails {
  resource: Resource | null
  currentReservation: Reservation | null
  /** What is booked there now, and next. */
  currentEvent: ReservationEvent | null
  nextEvent: ReservationEvent | null
}

export interface ServerLinkSession extends SessionDetails {
  resource?: ServerResource | null
  currentReservation?: ServerReservation | null
  currentEvent?: ServerReservationEvent | null
  nextEvent?: ServerReservationEvent | null
}

interface SessionDetails {
  id: string
  accountId?: string
  linkId?: string
  /** Then the guest has to type the passcode again. */
  expireAt?: string
}
