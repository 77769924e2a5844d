import { createDomainEvents, type DomainEvent } from '~/platform/domain-events'
import type { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { ValueOf } from '~/platform/enums/value-of'

type ChatEventType = ValueOf<typeof ConsoleEventEnums.Chats>

/** What happened to chats outside and to their accounts. The clients say so once the server has done it. */
export const chatEvents = createDomainEvents<DomainEvent<ChatEventType, { id: string }>>()

/** For the answer to a change: sendHttpRequest(…).map(announcingChat(ChatUpdate, id)) */
export const announcingChat =
  (type: ChatEventType, id: string) =>
  <Answer>(answer: Answer): Answer => {
    chatEvents.fireEvent({ type, state: 'success', item: { id } })
    return answer
  }
