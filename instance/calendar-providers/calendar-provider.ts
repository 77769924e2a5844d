import type {
  PassportProvider,
  ServerCalendarProvider,
  ServerProviderBuilding,
  ServerProviderResource,
} from '~/data/reservations/calendar-provider'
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
export interface CalendarProvider extends Stored, Omit<ServerCalendarProvider, 'id'> {
  passportId: string
}
