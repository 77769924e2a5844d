import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'

/** What the signed-in person follows: channels, topics and communities. */
export const feedSubscriptionApiService = {
  /** `level` says how much of it the person hears. Without one the server keeps its own. */
  subscribe: (feedId: string, level?: string): Task<void> =>
    sendHttpRequest({
      url: address`${configurationService.getApiUrl()}feedsubscription/subscriptions/subscribe`,
      method: 'POST',
      data: { feedId, ...(level && { level }) },
    }),

  unsubscribe: (feedId: string): Task<void> =>
    sendHttpRequest({
      url: address`${configurationService.getApiUrl()}feedsubscription/subscriptions/unsubscribe`,
      method: 'POST',
      data: { feedId },
    }),
}
