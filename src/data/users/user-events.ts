import { createDomainEvents, type DomainEvent } from '~/platform/domain-events'
import type { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { ValueOf } from '~/platform/enums/value-of'

type Changed = { id: string }
type UserEventType = ValueOf<typeof ConsoleEventEnums.Users>
/** The people who have changed, come or gone; for "UserGroupUpdate" the groups, and for decisions the requests to join. */
export type UserChange = DomainEvent<UserEventType, Changed | readonly Changed[]>

/**
 * What happened to people and their groups. The clients that change some say so here, once the server has done it: screens
 * only listen. A change of many is one event.
 */
export const userEvents = createDomainEvents<UserChange>()

/** For the answer to a change: sendChange(…).map(announcingUsers(UserUpdate, { id })) */
export const announcingUsers =
  (type: UserEventType, item: UserChange['item']) =>
  <Answer>(answer: Answer): Answer => {
    userEvents.fireEvent({ type, state: 'success', item })
    return answer
  }
