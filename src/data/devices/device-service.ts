import { integrationDetails } from '~/platform/hosts/integration-details'
import { address, withQuery } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import { createTask, type Task } from '~/platform/requests/task'
import type { DeviceGroup, IntegrationSession } from './device'
import { deviceMapper } from './device-mapper'

export const deviceService = {
  /** The tags that devices of a location have. */
  getDevicesTags: (query?: {
    locationId?: string | number
    includesublocations?: boolean
  }): Task<{ items: string[] }> =>
    sendHttpRequest({ url: withQuery(address`${base()}/tags`, criteriaHelper.createQueryParamsURL(query)) }),

  /** Of all locations. */
  getDeviceGroupsWithoutLocation: (criteria?: Criteria): Task<ListPage<DeviceGroup>> =>
    readPage(address`${base()}/devicegroups`, criteria, deviceMapper.mapDeviceGroup),

  /** Takes the devices over from the product that opened the console. Rejects when none did. */
  createIntegrationSession(): Task<IntegrationSession> {
    const { sessionToken } = integrationDetails.read() ?? {}
    if (!sessionToken) return createTask(({ reject }) => reject('No integration information found.'))
    return sendHttpRequest({
      url: address`${base()}/integrations/sessions`,
      method: 'POST',
      headers: { 'x-orvanti-vexa-session': sessionToken },
    })
  },

  /** Chooses what the devices of such a session show. */
  updateIntegrationSessionChannel: (
    id: string,
    channel: { channelId: string | null; playbackMode: string | null },
  ): Task<IntegrationSession> =>
    sendHttpRequest({ url: address`${base()}/integrations/sessions/${id}`, method: 'PATCH', data: channel }),

  /** The platforms that this organisation's server knows, such as "android". */
  getDeviceTypes: (): Task<string[]> => sendHttpRequest({ url: address`${base()}/devicetypes` }),
}

const base = configurationService.getDeviceBaseUrl
