import { contentFeedService } from '~/data/posts/content-feed-service'
import type { FeedPost } from '~/data/posts/post'
import type { PostCriteria } from '~/data/posts/post-client'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { criteriaHelper, type Criteria, type Filters } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import { authorizationService } from '~/platform/session/authorization-service'
import type { PublishingSource } from './publishing-source'
import { publishingService } from './publishing-service'

/** What the lists of the employee app show: posts, and the channels that are published to the signed-in person. */
export const browseService = {
  getContent: (id: string): Task<FeedPost> => contentFeedService.getPost(id),
  getContents: (criteria?: PostCriteria): Task<ListPage<FeedPost>> => contentFeedService.getPosts(criteria),

  getChannelGroups: (criteria?: Criteria): Task<ListPage<PublishingSource>> => getMine('channelgroup', criteria),
  /** With a group's id only those of that group. */
  getChannels: (criteria?: Criteria, channelGroupId?: string): Task<ListPage<PublishingSource>> =>
    getMine('channel', criteria, { channelgroupids: channelGroupId }),

  /** Whether people can say if they come to an event. */
  isEventRsvpSupported: (): boolean => featureService.isFeatureSupported(PlatformEnums.Features.EventRsvp),
}

function getMine(sourcetypes: string, criteria?: Criteria, more: Filters = {}) {
  const filters = { sourcetypes, resolvemembership: true, targettype: 'user', includesourceobject: 'true', ...more }
  const myId = authorizationService.getCurrentUser()?.id ?? ''
  return publishingService.getSources(myId, criteriaHelper.withFilters(criteria, filters))
}
