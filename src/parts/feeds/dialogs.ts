import type { Feed } from '~/data/feeds/feed'
import type { Page } from '~/data/pages/page'
import { registerDialogs } from '~/platform/dialogs'
import type { FeedIcon, FeedIconOptions, NewSpace, SpaceOptions } from '~/data/spaces/space'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Pages to file under a topic, but for those that are in these feeds already. */
    pagesPagePicker: { resolve: { model?: { excludeFeedIds?: string | string[] } }; result: Page[] }
    /** Makes a topic, a community or a channel, and answers it. */
    spacesCreateModal: { resolve: { options?: SpaceOptions }; result: NewSpace }
    /** Invites people into a community, or into a topic that isn't public. Answers their ids. */
    feedInviteModal: { resolve: { feed: Pick<Feed, 'id' | 'name' | 'subType' | 'privacyType'> }; result: string[] }
    feedIconPickerModal: { resolve: { options?: FeedIconOptions }; result: FeedIcon }
  }
}

registerDialogs({
  pagesPagePicker: () => import('./page-picker'),
  spacesCreateModal: () => import('./create/create-dialog'),
  feedInviteModal: () => import('./invite-dialog'),
  feedIconPickerModal: () => import('./icons/feed-icon-dialog'),
})
