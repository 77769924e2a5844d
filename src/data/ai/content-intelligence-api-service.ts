import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/service-addresses'
import type { Task } from '~/platform/requests/task'

/** What the organisation lets its people do with AI. What is missing is off. */
export interface AIConfiguration {
  isAIEnabled?: boolean
  enableTranslations?: boolean
}

export const contentIntelligenceApiService = {
  getConfigurations: (): Task<AIConfiguration> =>
    sendHttpRequest({ url: address`${configurationService.getContentIntelligenceServiceUrl()}/configurations` }),
}
