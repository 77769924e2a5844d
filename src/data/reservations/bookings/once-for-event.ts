/*
 * Pairs each action on an event with a look-up that tells from the event's present state whether
 * the action has taken effect. The look-ups answer with the event, or with true after a deletion,
 * if things stand as wished, and with undefined if not. Approving and declining read the event
 * through getApprovalEvent, the others through getEvent.
 */
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { unlessDone } from '~/platform/requests/lost-answers'
import { RequestFailure } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { eventClient } from './event-client'
import type { ReservationEvent } from './reservation'

const { Cancelled, Completed, NotConfirmed } = ReservationEnums.EventStatus

/**
 * What can be done with an event only once. It has worked, too, when only its answer got lost, or when somebody else was
 * faster.
 */
export const onceForEvent = {
  checkinEvent: (...[event, payload]: Parameters<typeof eventClient.checkinEvent>): Task<ReservationEvent | null> =>
    unlessDone(eventClient.checkinEvent(event, payload), async () => {
      const found = await eventClient.getEvent(event.id)
      // Without named places `?? true` keeps them all; with only "r1" named, the state of the
      // others doesn't matter.
      const meant = found?.resources.filter(({ id }) => payload?.resourceIds?.includes(id) ?? true)
      // `every` holds for an empty list, so without the check of the length an event with no
      // matching place would pass as checked in.
      return meant?.length && meant.every(({ status }) => status === 'Confirmed') ? found : undefined
    }),

  endEvent: (...[id, payload]: Parameters<typeof eventClient.endEvent>): Task<unknown> =>
    unlessDone(eventClient.endEvent(id, payload), () => findIf(eventClient.getEvent(id), [Completed])),

  cancelEvent: (...[id, scope, payload]: Parameters<typeof eventClient.cancelEvent>): Task<unknown> =>
    unlessDone(eventClient.cancelEvent(id, scope, payload), () => findIf(eventClient.getEvent(id), [Cancelled])),

  // Works the other way round: an event that is found is still there, so finding it gives
  // undefined. Only a 404 shows that it is gone; other failures prove nothing and give undefined,
  // too.
  deleteEvent: (...[id, scope, isOnlyHere]: Parameters<typeof eventClient.deleteEvent>): Task<unknown> =>
    unlessDone<unknown>(eventClient.deleteEvent(id, scope, isOnlyHere), () =>
      eventClient.getEvent(id).then(
        () => undefined,
        (failure: unknown) => (failure instanceof RequestFailure && failure.error.status === 404) || undefined,
      ),
    ),

  // Any status besides NotConfirmed and Cancelled counts, so an event that has become Active since
  // is still seen as approved.
  approveEvent: (id: string, reason?: string): Task<unknown> =>
    unlessDone(eventClient.approveEvent(id, reason), async () => {
      const event = await eventClient.getApprovalEvent(id)
      return event && event.status !== NotConfirmed && event.status !== Cancelled ? event : undefined
    }),

  declineEvent: (id: string, reason?: string): Task<unknown> =>
    unlessDone(eventClient.declineEvent(id, reason), () => findIf(eventClient.getApprovalEvent(id), [Cancelled])),
}

/**
 * A missing event or one without a status gives undefined, while a failed request rejects.
 */
async function findIf(
  request: Task<ReservationEvent | null>,
  wanted: readonly string[],
): Promise<ReservationEvent | undefined> {
  const event = await request
  return event?.status && wanted.includes(event.status) ? event : undefined
}
