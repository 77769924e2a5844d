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
  /** How many rooms they have is counted. */
  buildings: ServerProviderBuilding[]
  rooms: CalendarRoom[]
}

/** Its address says which room it is, whoever's account it is seen with. */
export interface CalendarRoom extends Omit<ServerProviderResource, 'building' | 'floor' | 'city' | 'state'> {
  buildingId?: string
  floorId?: string
}

/** An account whose calendars this organisation follows. */
export interface CalendarProvider extends Stored, Omit<ServerReservationProvider, keyof Stored> {
  passportId: string
}
