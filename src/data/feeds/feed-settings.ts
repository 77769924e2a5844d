import { isFeedEditor } from '~/data/posts/post-rights'
import { modalService } from '~/platform/dialogs'
import { FeedEnums } from '~/platform/enums/feed-enums'
import type { Feed } from './feed'

declare module '~/platform/dialogs' {
  interface Dialogs {
    spacesEditCommunityModal: { resolve: { communityId: string; initialActiveTab?: string }; result: Changed }
    spacesEditTopicModal: { resolve: { topicId: string; initialActiveTab?: string }; result: Changed }
  }
}

/** Whether something looks different now. */
type Changed = { refresh?: boolean } | undefined

const { Community, Topic } = FeedEnums.FeedSubType
type EditedFeed = Pick<Feed, 'id' | 'subType'>

/** Whether the person runs a community or a topic. Channels have a page for their settings. */
export const canOpenFeedSettings = (feed: EditedFeed): boolean =>
  isFeedEditor(feed) && (feed.subType === Community || feed.subType === Topic)

/** Settles when the person has left them. */
export const openFeedSettings = ({ id, subType }: EditedFeed): Promise<Changed> =>
  subType === Community
    ? modalService.ask({ component: 'spacesEditCommunityModal', size: 'edit-community', resolve: { communityId: id } })
    : modalService.ask({ component: 'spacesEditTopicModal', size: 'edit-community', resolve: { topicId: id } })
