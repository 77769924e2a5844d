import type {
  PassportProvider,
  ServerReservationProvider,
  ServerProviderBuilding,
  ServerProviderResource,
} from '~/data/reservations/reservation-provider'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    calendarAccounts: CalendarAccount
    calendarProviders: CalendarProvider
  }
}

/** The organisation's account with somebody who keeps calendars, and the rooms that they know. */
export interface CalendarAccount extends Stored, Omit<PassportProvider, 'id'> {
  buildings: ServerProviderBuilding[]
  rooms: ServerProviderResource[]
}

/** An account whose calendars this organisation follows. */
export interface CalendarProvider extends Stored, Omit<ServerReservationProvider, keyof Stored> {
  passportId: string
}
