import { address, withQuery } from '~/platform/requests/address'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/service-addresses'
import type { Task } from '~/platform/requests/task'
import type { DeviceGroup } from './device'

/** The organisation's displays and players, and what they are sorted by. */
export const deviceService = {
  /** The texts that devices of a location are tagged with, those of the locations below it included on request. */
  getDevicesTags: (criteria?: { locationId?: string; includesublocations?: boolean }): Task<{ items: string[] }> =>
    sendHttpRequest({ url: withQuery(address`${base()}/tags`, criteriaHelper.createQueryParamsURL(criteria)) }),

  /** Groups of the whole account. */
  getDeviceGroupsWithoutLocation: (criteria?: Criteria): Task<ListPage<DeviceGroup>> =>
    sendHttpRequest({ url: withQuery(address`${base()}/devicegroups`, criteriaHelper.constructCriteriaUrl(criteria)) }),

  /** The server's keys; `translateDeviceType` has their names. */
  getDeviceTypes: (): Task<string[]> => sendHttpRequest({ url: address`${base()}/devicetypes` }),
}

const base = configurationService.getDeviceBaseUrl
