/*
 * Reads, creates, changes and deletes the notification settings of a location, at an address that
 * ends in the location's id. Settings that come back are flattened by the mapper, while changes go
 * out with their template still nested. Creating and changing share `save` and differ just in the
 * method.
 */
import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type {
  NetworkNotificationConfiguration,
  NetworkNotificationConfigurationChange,
  ServerNetworkNotificationConfiguration,
} from './notification-configuration'
import { notificationConfigurationMapper } from './notification-configuration-mapper'

const { mapNetworkNotificationConfiguration } = notificationConfigurationMapper

/** What people hear about bookings in a location. */
export const notificationConfigurationClient = {
  // The mapper is handed to `readPage` instead of being applied here, because the answer is a page
  // of settings and not a single record.
  getNetworkNotificationConfigurations: (
    networkId: string,
    criteria?: Criteria,
  ): Task<ListPage<NetworkNotificationConfiguration>> =>
    readPage(address`${base()}/networkconfigurations/${networkId}`, criteria, mapNetworkNotificationConfiguration),
  createNetworkNotificationConfiguration: (networkId: string, configurations: NetworkNotificationConfigurationChange) =>
    save('POST', networkId, configurations),
  patchNetworkNotificationConfiguration: (networkId: string, configurations: NetworkNotificationConfigurationChange) =>
    save('PATCH', networkId, configurations),
  // The answer isn't mapped, and its type promises callers nothing about it.
  deleteNetworkNotificationConfiguration: (networkId: string): Task<unknown> =>
    sendOnce({ url: address`${base()}/networkconfigurations/${networkId}`, method: 'DELETE' }),
}

/**
 * Callers must expect null. The mapper takes its argument apart and would throw on null, hence
 * `ifFilled` around it.
 */
const save = (
  method: 'POST' | 'PATCH',
  networkId: string,
  data: NetworkNotificationConfigurationChange,
): Task<NetworkNotificationConfiguration | null> =>
  sendOnce<ServerNetworkNotificationConfiguration>({
    url: address`${base()}/networkconfigurations/${networkId}`,
    method,
    data,
  }).map(ifFilled(mapNetworkNotificationConfiguration))

const base = configurationService.getReservationUrl
