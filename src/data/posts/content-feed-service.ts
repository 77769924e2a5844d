import { analyticsService } from '~/data/analytics/analytics-service'
import { feedClient } from '~/data/feeds/feed-client'
import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import { feedContentsClient } from '~/data/feeds/feed-contents-client'
import { commentClient } from './comment-client'
import { digestClient } from './digest-client'
import { eventPostClient } from './event-post-client'
import { pinClient } from './pin-client'
import { postClient } from './post-client'

/** Everything that people read in their app, and what they do with it. */
export const contentFeedService = {
  ...postClient,
  ...eventPostClient,
  ...commentClient,
  ...pinClient,
  ...digestClient,
  ...feedClient,
  ...feedContentsClient,
  ...feedConfigurationClient,
  /** Tells of something that somebody did with a post. */
  createAnalyticsEvent: analyticsService.createContentFeedEvent,
}
