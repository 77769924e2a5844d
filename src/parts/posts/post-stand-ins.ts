import type { FeedPost } from '~/data/posts/post'
import type { StandIn } from '~/kit/media/thumbnail'
import { FeedEnums } from '~/platform/enums/feed-enums'

const { Content, Event, Page, Poll, Story, Video } = FeedEnums.PostType

/** The sign of a post without a picture. What somebody just wrote has none of its own. */
export const standInOf = ({ postType }: Pick<FeedPost, 'postType'>): StandIn | undefined => standIns[postType]

const standIns: Partial<Record<FeedPost['postType'], StandIn>> = {
  [Content]: 'playlist',
  [Event]: 'event',
  [Page]: 'page',
  [Poll]: 'poll',
  [Story]: 'story',
  [Video]: 'video',
}
