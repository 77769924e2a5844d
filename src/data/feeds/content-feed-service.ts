import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/service-addresses'
import type { Task } from '~/platform/requests/task'
import type {
  CommunityPermission,
  ContentFeedConfiguration,
  ServerContentFeedConfiguration,
} from './feed-configuration'

export const contentFeedService = {
  /** The organisation's settings. Where nobody set who may do something with communities, publishers may. */
  getConfiguration: (): Task<ContentFeedConfiguration> =>
    sendHttpRequest<ServerContentFeedConfiguration>({
      url: address`${configurationService.getContentFeedUrl()}/configurations`,
    }).map(({ community, ...configuration }) => ({
      ...configuration,
      community: {
        createPermission: publishers(),
        privacyPermission: publishers(),
        membershipPermission: publishers(),
        ...community,
      },
    })),
}

const publishers = (): CommunityPermission => ({ minimumRole: 'Publisher', users: [] })
