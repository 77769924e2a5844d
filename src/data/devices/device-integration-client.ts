import { integrationDetails } from '~/platform/hosts/integration-details'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { createTask, type Task } from '~/platform/requests/task'
import type { DeviceIntegration, IntegrationSession, NewDeviceIntegration } from './device-integration'

export const deviceIntegrationClient = {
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

  /** Filter by "types". */
  getDeviceIntegrations: (criteria?: Criteria): Task<DeviceIntegration[]> =>
    readPage<DeviceIntegration>(address`${base()}/integrations`, criteria).map(({ items }) => items),
  createDeviceIntegration: (deviceIntegration: NewDeviceIntegration): Task<DeviceIntegration> =>
    sendHttpRequest({ url: address`${base()}/integrations`, method: 'POST', data: deviceIntegration }),
  batchDeleteDeviceIntegrations: (deviceIntegration: { types: string[] }): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/integrations/batchdelete`, method: 'POST', data: deviceIntegration }),
}

const base = configurationService.getDeviceBaseUrl
