import { createDomainEvents, type DomainEvent } from '~/platform/domain-events'
import type { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { ValueOf } from '~/platform/enums/value-of'

type BroadcastEventType = ValueOf<typeof ConsoleEventEnums.Broadcasts>
/** The ids of copies are missing: the server doesn't tell them. */
export type BroadcastEvent = DomainEvent<BroadcastEventType, { ids: readonly string[] }>

/**
 * What happened to broadcasts, starting and stopping included. The client that changes some says so here, once the server
 * has done it: screens only listen. A change of many is one event.
 */
export const broadcastEvents = createDomainEvents<BroadcastEvent>()

/** For the answer to a change: sendHttpRequest(…).map(announcingBroadcasts(BroadcastUpdate, [id])) */
export const announcingBroadcasts =
  (type: BroadcastEventType, ids: readonly string[]) =>
  <Answer>(answer: Answer): Answer => {
    broadcastEvents.fireEvent({ type, state: 'success', item: { ids } })
    return answer
  }
