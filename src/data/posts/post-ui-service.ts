import { createDomainEvents, type DomainEvent } from '~/platform/domain-events'
import type { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { FeedPost } from './post'

/** Say the type of pages, so that the console's lists of pages hear of them too. */
export type ChangedPost = Pick<FeedPost, 'id'> & Partial<Pick<FeedPost, 'postType'>>

/** What somebody does to many posts at once is one event. */
export interface PostEvent extends Omit<DomainEvent<ValueOf<typeof ConsoleEventEnums.Posts>, never>, 'item'> {
  items: readonly ChangedPost[]
}

/** What the screens that show posts share. Whoever has written, changed or removed some says so here. */
export const postUIService = createDomainEvents<PostEvent>()
