import { createDomainEvents, type DomainEvent } from '~/platform/domain-events'
import type { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { FeedPost } from './post'

export type PostEvent = DomainEvent<ValueOf<typeof ConsoleEventEnums.Posts>, Pick<FeedPost, 'id'>>

/** What the screens that show posts share. Whoever has written, changed or removed one says so here. */
export const postUIService = createDomainEvents<PostEvent>()
