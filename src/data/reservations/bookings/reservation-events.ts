import { createDomainEvents, type DomainEvent } from '~/platform/domain-events'
import type { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { ValueOf } from '~/platform/enums/value-of'

type Type = ValueOf<typeof ConsoleEventEnums.Reservations>

/** Something happened to a booking, or somebody has opened or closed a map, which has neither state nor item. */
export interface ReservationDomainEvent extends Partial<
  DomainEvent<Type, { id?: string; title?: string; reservationId?: string }>
> {
  type: Type
  error?: unknown
}

/** The subscribers of bookings. `browseReservationUIService` has them too, for older code. */
export const reservationEvents = createDomainEvents<ReservationDomainEvent>()
