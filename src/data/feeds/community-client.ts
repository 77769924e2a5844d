import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'

/** Who belongs to a community may write there, and read a private one. */
export const communityClient = {
  join: (communityId: string): Task<void> => send(communityId, 'join'),
  leave: (communityId: string): Task<void> => send(communityId, 'unjoin'),
}

const send = (id: string, change: 'join' | 'unjoin') =>
  sendHttpRequest({
    url: address`${configurationService.getCommunityUrl()}/communities/${id}/${change}`,
    method: 'POST',
  }).map(() => {})
