import type {
  PassportProvider,
  ServerReservationProvider,
  ServerProviderBuilding,
  ServerProviderResource,
} from '~/data/reservations/outside-calendars/reservation-provider'
import { derive } from '../core/derive'
import { Refusal } from '../core/refusal'
import type { Stored } from '../core/table'
import { applicationOf } from '../passports/applications'
import type { Passport } from '../passports/passport'

declare module '../passports/passport' {
  interface Passport {
    /** What the account's calendars know. */
    calendar?: CalendarContents
  }
}

declare module '../core/data' {
  interface Records {
    calendarProviders: CalendarProvider
  }
}

export interface CalendarContents extends Pick<PassportProvider, 'syncType'> {
  /** How many rooms they have is counted. */
  buildings: ServerProviderBuilding[]
  rooms: CalendarRoom[]
}

/** A passport for somebody who keeps calendars, as far as this subject is concerned. */
export interface CalendarAccount extends Stored, Omit<PassportProvider, 'id'>, CalendarContents {}

/** All that there are, to be found and read. */
export const calendarAccounts = derive(['passports'], ({ passports }) => {
  const accounts = new Map(
    passports
      .all()
      .flatMap((passport) => toAccount(passport) ?? [])
      .map((one) => [one.id, one]),
  )
  const find = (id = '') => accounts.get(id)
  return {
    all: () => [...accounts.values()],
    find,
    get(id: string | undefined): CalendarAccount {
      const account = find(id)
      if (!account) throw new Refusal(404)
      return account
    },
  }
})

function toAccount(passport: Passport): CalendarAccount | undefined {
  const { name, applicationName, accountName = name, calendar } = passport
  if (!calendar) return undefined
  return {
    id: passport.id,
    createdAt: passport.createdAt,
    updatedAt: passport.updatedAt,
    accountId: passport.accountId,
    type: applicationName,
    appDisplayName: applicationOf(passport).displayName,
    appAccountName: accountName,
    ...calendar,
  }
}

/** The passport with such an account. */
export function calendarPassport(account: CalendarAccount): Passport {
  const { type, appDisplayName = 'Calendar', appAccountName, syncType, buildings, rooms, ...stored } = account
  return {
    ...stored,
    name: appDisplayName,
    applicationName: type,
    category: 'Calendar',
    accountName: appAccountName,
    calendar: { syncType, buildings, rooms },
  }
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
