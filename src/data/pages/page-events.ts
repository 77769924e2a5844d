import { postUIService, type PostEvent } from '~/data/posts/post-ui-service'
import { createDomainEvents } from '~/platform/domain-events'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { FeedEnums } from '~/platform/enums/feed-enums'
import type { ValueOf } from '~/platform/enums/value-of'

/** Of pages, or of topics and communities: the events about topics are told of both. Many at once are one event. */
export interface PageEvent extends Pick<PostEvent, 'state'> {
  type: ValueOf<typeof ConsoleEventEnums.Pages>
  items: readonly { id: string }[]
}

const { Posts, Pages } = ConsoleEventEnums
const { Page } = FeedEnums.PostType

/** Pages are posts too: both lists hear of them. */
const sameEvents = [
  [Pages.PageCreate, Posts.PostCreate],
  [Pages.PageUpdate, Posts.PostUpdate],
  [Pages.PageDelete, Posts.PostDelete],
] as const

const listeners = createDomainEvents<PageEvent>()

postUIService.subscribe(({ type, state, items }) => {
  const [pageType] = sameEvents.find(([, postType]) => postType === type) ?? []
  const pages = items.filter(({ postType }) => postType === Page)
  if (pageType && pages.length > 0) listeners.fireEvent({ type: pageType, state, items: pages })
})

/** What happened to pages and spaces, wherever on the page somebody did it. */
export const pageEvents = {
  subscribe: listeners.subscribe,
  unsubscribe: listeners.unsubscribe,

  fireEvent({ type, state, items }: PageEvent): void {
    const [, postEvent] = sameEvents.find(([pageType]) => pageType === type) ?? []
    if (!postEvent) return listeners.fireEvent({ type, state, items })
    // It comes back from there.
    postUIService.fireEvent({ type: postEvent, state, items: items.map(({ id }) => ({ id, postType: Page })) })
  },
}
