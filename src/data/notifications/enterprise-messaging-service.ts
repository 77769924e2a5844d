import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { MessagingConfiguration, ServerMessagingConfiguration } from './notification'
import { enterpriseMessagingMapper } from './notification-mapper'

/** Which chats the account sends notifications to. */
export const enterpriseMessagingService = {
  getConfiguration: (): Task<MessagingConfiguration> =>
    sendHttpRequest<ServerMessagingConfiguration>({ url: url() }).map(enterpriseMessagingMapper.mapConfigurations),

  /** Two identical changes at the same time are sent once. */
  updateConfiguration: (configuration: { passportIds: string[] }): Task<MessagingConfiguration> =>
    sendHttpRequest<ServerMessagingConfiguration>({
      url: url(),
      method: 'PUT',
      data: configuration,
      multiplex: true,
    }).map(enterpriseMessagingMapper.mapConfigurations),
}

const url = () => address`${configurationService.getEnterpriseMessagingUrl()}/configurations/me`
