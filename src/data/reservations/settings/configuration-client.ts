/*
 * Reads and changes the account's booking settings at a single address. Both ways the server's
 * answer goes through the mapper, so callers get the same defaults filled in whether they asked or
 * changed something.
 */
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { sendHttpRequest, sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { configurationMapper } from './configuration-mapper'
import type {
  ReservationConfiguration,
  ReservationConfigurationChange,
  ServerReservationConfiguration,
} from './reservation-configuration'

const { mapConfigurations } = configurationMapper

/** What the account lets people book. By itself, since every employee's menu asks for it. */
export const configurationClient = {
  getConfigurations: (): Task<ReservationConfiguration> =>
    sendHttpRequest<ServerReservationConfiguration>({ url: address`${base()}/configurations/me` }).map(
      mapConfigurations,
    ),
  // The result is made from the server's answer, not from the change that was sent.
  patchConfigurations: (configurations: ReservationConfigurationChange): Task<ReservationConfiguration> =>
    sendOnce<ServerReservationConfiguration>({
      url: address`${base()}/configurations/me`,
      method: 'PATCH',
      data: configurations,
    }).map(mapConfigurations),
}

/**
 * Holds the function, not its result, so the address is worked out at each request. It can stand
 * below its users because they call it after the module has loaded.
 */
const base = configurationService.getReservationUrl
