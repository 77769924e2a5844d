import { createDomainEvents, type DomainEvent } from '~/platform/domain-events'
import type { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { ValueOf } from '~/platform/enums/value-of'

type ChannelEventType = ValueOf<typeof ConsoleEventEnums.Channels>
export type ChannelEvent = DomainEvent<ChannelEventType, { id: string }>

/**
 * What happened to channels and their groups. The clients that change one say so here, once the server has done it:
 * screens only listen. Adding channels to a group changes the group and each of them.
 */
export const channelEvents = createDomainEvents<ChannelEvent>()

/** For whoever shows one channel, or one group. Answers how to stop. */
export const onChannelChange = (type: ChannelEventType, id: string, onChange: () => void): (() => void) =>
  channelEvents.subscribe((event) => {
    if (event.type === type && event.item.id === id) onChange()
  })

export function announceChange(type: ChannelEventType, id: string): void {
  const event: ChannelEvent = { type, state: 'success', item: { id } }
  if (batches > 0) waiting.push(event)
  else channelEvents.fireEvent(event)
}

let batches = 0
const waiting: ChannelEvent[] = []

/** Keeps events back while several channels change, so that lists read again once, and not for each of them. */
export async function announceTogether<Result>(changes: () => Promise<Result>): Promise<Result> {
  batches++
  try {
    return await changes()
  } finally {
    batches--
    if (batches === 0) waiting.splice(0).forEach(channelEvents.fireEvent)
  }
}

/** For what changes a record without answering it: sendForResult(…).map(announcing(ChannelUpdate, id)) */
export const announcing =
  (type: ChannelEventType, id: string) =>
  <Result>(result: Result): Result => {
    announceChange(type, id)
    return result
  }

/** For what answers the record that it has made: sendHttpRequest(…).map(announcingNew(ChannelCreate)) */
export const announcingNew =
  (type: ChannelEventType) =>
  <Item extends { id: string } | null>(item: Item): Item => {
    if (item) announceChange(type, item.id)
    return item
  }
