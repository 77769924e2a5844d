import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'

/** Posts that ask people to vote. `contentFeedService` has them as they are read. */
export const pollService = {
  deletePoll: (id: string): Task<void> =>
    sendHttpRequest({ url: address`${configurationService.getApiUrl()}poll/polls/${id}`, method: 'DELETE' }),
}
