import { hasPostingPlace } from '~/data/posts/posting-places'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'

const { Page, Story } = FeedEnums.PostType

/** Whether the signed-in person may write a page anywhere. Rejects when nobody knows. */
export const pageHelper = {
  canCreatePage: async (): Promise<boolean> =>
    runsEverything() ||
    permissionHelper.isTopicEditor() ||
    permissionHelper.isTopicPublisher() ||
    hasPostingPlace({ postTypes: [Page] }),
}

/** The same for stories. */
export const storyHelper = {
  canCreateStory: async (): Promise<boolean> =>
    runsEverything() ||
    permissionHelper.isChannelEditor() ||
    permissionHelper.isChannelPublisher() ||
    hasPostingPlace({ postTypes: [Story] }),
}

const runsEverything = (): boolean =>
  permissionHelper.isPortalAdmin() ||
  permissionHelper.isAccountsAdmin() ||
  permissionHelper.isAccountOwner() ||
  permissionHelper.isChannelManagerAdmin()
