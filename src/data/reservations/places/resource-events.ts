import { createDomainEvents, type DomainEvent } from '~/platform/domain-events'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { ValueOf } from '~/platform/enums/value-of'

type ResourceEventType = ValueOf<typeof ConsoleEventEnums.Resources>
/** The ids of new places are missing where the server doesn't tell them. */
export type ResourceEvent = DomainEvent<ResourceEventType, { ids: readonly string[] }>

/**
 * What happened to places that can be booked, and to those that hold them. The client that changes some says so here, once
 * the server has done it: screens only listen. A change of many is one event.
 */
export const resourceEvents = createDomainEvents<ResourceEvent>()

/** For the answer to a change: sendOnce(…).map(announcingResources(ResourceUpdate, [id])) */
export const announcingResources =
  (type: ResourceEventType, ids: readonly string[]) =>
  <Answer>(answer: Answer): Answer => {
    if (gathered && type === ResourceUpdate) gathered.push(...ids)
    else resourceEvents.fireEvent({ type, state: 'success', item: { ids } })
    return answer
  }

const { ResourceUpdate } = ConsoleEventEnums.Resources
let gathered: string[] | undefined

/** Work that changes many places, part by part, is told as one change at its end: each list would be read again for each part. */
export async function announceAtEnd(work: () => Promise<void>): Promise<void> {
  const ids: string[] = []
  gathered = ids
  try {
    await work()
  } finally {
    gathered = undefined
    announcingResources(ResourceUpdate, ids)(undefined)
  }
}
