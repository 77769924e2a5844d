/*
 * Keeps the booking settings of each account and lets people read or change those of their own.
 * Defaults are laid under what an account has stored, and the result is looked up by account. The
 * refusals and sensitivity of requests and the rights of managers rest on the same lookup.
 */
import type {
  ReservationConfigurationChange,
  ServerReservationConfiguration,
} from '~/data/reservations/settings/reservation-configuration'
import { accountOf } from '../core/accounts'
import type { Data } from '../core/data'
import { derive } from '../core/derive'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import type { Call, Operations } from '../core/service'
import { merge, type Stored } from '../core/table'

declare module '../core/accounts' {
  interface Account {
    /** What people may book, and how, as far as it isn't as usual. */
    reservations?: ServerReservationConfiguration
  }
}

/**
 * Whatever isn't listed here reads as undefined, which the checks on bookings take as switched
 * off.
 */
const usual: ServerReservationConfiguration = {
  resourceReservationConfiguration: {
    isWorkspaceReservationEnabled: true,
    isBuildingReservationEnabled: true,
    isVisitorReservationEnabled: true,
  },
  defaultWorkspaceReservationDuration: 60,
}

/** What holds in the account that somebody or something belongs to. */
export const reservationConfigurationOf = (
  one: Pick<Stored, 'accountId'>,
  data: Data,
): ServerReservationConfiguration => configurations(data).get(accountOf(one, data)) ?? usual

/**
 * The key is the account object itself, not its id, so a lookup has to use the object from the
 * table. The spread is one level deep: an account with its own resourceReservationConfiguration
 * replaces all three default flags at once.
 */
const configurations = derive(
  ['accounts'],
  ({ accounts }) => new Map(accounts.all().map((account) => [account, { ...usual, ...account.reservations }])),
)

export const reservationConfigurationOperations: Operations = {
  'GET /configurations/me': ({ data, me }) => reservationConfigurationOf(me, data),
  'PATCH /configurations/me': (call) => {
    const { data, me } = call
    if (!hasRight(me, 'reservations.rw')) throw new Refusal(403)
    const { conferencePassportIds, pluginPassportIds, ...sent } = call.body<ReservationConfigurationChange>()
    // An empty list of ids still counts as sent and gives an empty list of passports; a missing
    // one changes nothing.
    const changes = {
      ...sent,
      ...(conferencePassportIds && { conferencePassports: conferencePassportIds.map((id) => showAccount(id, call)) }),
      ...(pluginPassportIds && { pluginPassports: pluginPassportIds.map((id) => ({ id })) }),
    }
    // The change is laid over what holds now, defaults included, not just over what the account
    // had stored.
    const reservations = merge(reservationConfigurationOf(me, data), changes)
    data.accounts.change(accountOf(me, data).id, { reservations })
    return reservations
  },
}

/**
 * An unknown passport keeps its id and gets an empty type instead of failing.
 */
const showAccount = (id: string, { data }: Call) => ({
  id,
  type: data.passports.find(id)?.applicationName ?? '',
})
