import type { FeedPost } from '~/data/posts/post'
import { postMapper } from '~/data/posts/post-mapper'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { address, withQuery } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { mapPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/service-addresses'
import type { Task } from '~/platform/requests/task'
import type {
  CommunityPermission,
  ContentFeedConfiguration,
  ServerContentFeedConfiguration,
} from './feed-configuration'

export interface PostCriteria extends Criteria {
  tags?: string[]
  feedIds?: string[]
  authorIds?: string | string[]
  /** Only posts with attachments that are shown so: "Inline", "Download". */
  attachmentEmbedTypes?: string[]
}

export const contentFeedService = {
  /** The organisation's settings. Where nobody set who may do something with communities, publishers may. */
  getConfiguration: (): Task<ContentFeedConfiguration> =>
    sendHttpRequest<ServerContentFeedConfiguration>({ url: address`${base()}/configurations` }).map(
      ({ community, ...configuration }) => ({
        ...configuration,
        community: {
          createPermission: publishers(),
          privacyPermission: publishers(),
          membershipPermission: publishers(),
          ...community,
        },
      }),
    ),

  /** Posts of all kinds, in the person's language where there is such a version. */
  getPosts(criteria: PostCriteria = {}): Task<ListPage<FeedPost>> {
    const { tags = [], feedIds = [], authorIds, attachmentEmbedTypes } = criteria
    const filtered = criteriaHelper.createCriteria(criteria)
    const filters = {
      timezoneoffset: -new Date().getTimezoneOffset(),
      tags: tags.length > 0 ? tags : undefined,
      feedIds: feedIds.length > 0 ? feedIds : undefined,
      authorIds,
      attachmentEmbedTypes,
      preferredVariation: language(),
    }
    for (const [key, value] of Object.entries(filters)) criteriaHelper.addFilter(filtered, key, value)
    return sendHttpRequest<ListPage<FeedPost>>({
      url: withQuery(address`${base()}/posts`, criteriaHelper.constructCriteriaUrl(filtered)),
    }).map((page) => mapPage(page, postMapper.mapPost))
  },

  getPost(id: string): Task<FeedPost> {
    const criteria: Criteria = { limit: 1 }
    criteriaHelper.addFilter(criteria, 'preferredVariation', language())
    return sendHttpRequest<FeedPost>({
      url: withQuery(address`${base()}/posts/${id}`, criteriaHelper.constructCriteriaUrl(criteria)),
    }).map((post) => postMapper.withoutLostPictures(postMapper.mapPost(post)))
  },
}

const base = configurationService.getContentFeedUrl

const language = () => userPreferenceHelper.getCurrentLanguage() || undefined

const publishers = (): CommunityPermission => ({ minimumRole: 'Publisher', users: [] })
