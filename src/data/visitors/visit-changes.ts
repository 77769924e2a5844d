import { createDomainEvents, type DomainEvent } from '~/platform/domain-events'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { DTOType } from '~/platform/enums/dto-type'
import type { ValueOf } from '~/platform/enums/value-of'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { isRecord } from '~/platform/records'
import { deleteOnce, unlessDone } from '~/platform/requests/lost-answers'
import { isGone, RequestFailure } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { InvitationRequest, VisitChange, VisitorsEvent, VisitorsInvitation } from './visit'
import { type InviteAnswer, visitClient, type VisitorAction } from './visit-client'
import type { Visitor, VisitorChange } from './visitor'
import { visitorClient } from './visitor-client'
import { isVisitCancelled } from './visitor-standing'
import { sendInvitation } from './sent-invitations'

/** Something happened to a visit, an invitation or a visitor. `item` is what was sent, and in the end what came back. */
export interface VisitorDomainEvent extends DomainEvent<ValueOf<typeof ConsoleEventEnums.Visitors>, unknown> {
  error?: unknown
}

/** Events also carry invitations, ids and visitors. */
export const isVisit = (item: unknown): item is VisitorsEvent =>
  isRecord(item) && item._dtoType === DTOType.Visitors.Event

const { InviteCancel, InviteCreate, InviteDelete, InviteUpdate, VisitorUpdate } = ConsoleEventEnums.Visitors
const visitorEvents = createDomainEvents<VisitorDomainEvent>()

/** What people do with visits. All screens hear of it; what went wrong, each says itself. */
export const visitChanges = {
  ...visitorEvents,

  /** Sent again after its answer got lost, it doesn't invite anybody twice. */
  createInvite: (invitation: InvitationRequest): Promise<VisitorsInvitation | null> =>
    announce(InviteCreate, invitation, sendInvitation(invitation)),

  /** Send only what is to change. */
  patchEvent: (visit: VisitChange): Promise<VisitorsEvent | null> =>
    announce(InviteCreate, visit, visitClient.patchEvent(visit)),

  /** Answers a drop-in. */
  updateInviteStatus: (invitationId: string, status: InviteAnswer): Promise<VisitorsInvitation | null> =>
    announce(InviteCreate, invitationId, visitClient.updateInviteStatus(invitationId, status)),

  /**
   * It is as good when somebody else was faster, or when only the answer got lost. The tablet at a reception says in which
   * location it stands.
   */
  postVisitorAction: (
    { visitorId }: { visitorId: string },
    visit: { id: string },
    action: VisitorAction,
    locationId?: string,
  ): Promise<VisitorsEvent | null> => announce(InviteCreate, visit, act(visitorId, visit.id, action, locationId)),

  patchVisitor: (visitor: VisitorChange & { id: string }): Promise<Visitor | null> =>
    announce(VisitorUpdate, visitor, visitorClient.patchVisitor(visitor)),

  /** Asks nobody: for those who have asked already, as before a batch. */
  cancelVisit: (visit: { id: string }): Promise<VisitorsEvent | null> =>
    announce(InviteCancel, visit, cancel(visit.id)),
  deleteVisit: (visit: { id: string }): Promise<unknown> => announce(InviteDelete, visit, remove(visit.id)),

  /** Shows everywhere how a visit stands by now, after others have changed or deleted it. */
  async tellLatest({ id }: { id: string }): Promise<void> {
    try {
      const item = await visitClient.getEvent(id)
      if (item) visitorEvents.fireEvent({ type: InviteUpdate, state: 'success', item })
    } catch (failure) {
      if (isGone(failure)) visitorEvents.fireEvent({ type: InviteDelete, state: 'success', item: { id } })
    }
  },
}

function announce<Result>(type: VisitorDomainEvent['type'], sent: unknown, request: Promise<Result>): Promise<Result> {
  visitorEvents.fireEvent({ type, state: 'start', item: sent })
  return request.then(
    (result) => {
      visitorEvents.fireEvent({ type, state: 'success', item: result ?? sent })
      return result
    },
    (error: unknown) => {
      visitorEvents.fireEvent({ type, state: 'error', item: sent, error })
      throw error
    },
  )
}

const act = (
  visitorId: string,
  eventId: string,
  action: VisitorAction,
  locationId?: string,
): Task<VisitorsEvent | null> =>
  unlessDone(visitClient.postVisitorAction(visitorId, eventId, action, locationId), async (failure) => {
    const visit = await visitClient.getEvent(eventId)
    const visitor = visit?.visitors.find((one) => one.visitorId === visitorId)
    const message = failure instanceof RequestFailure ? failure.error.data?.message : undefined
    const { status, refusal } = isDone[action]
    return visitor?.visitorStatus === status || (message && refusal.test(message)) ? visit : undefined
  })

const cancel = (eventId: string): Task<VisitorsEvent | null> =>
  unlessDone(visitClient.cancelEvent(eventId), async () => {
    const visit = await visitClient.getEvent(eventId)
    return visit && isVisitCancelled(visit) ? visit : undefined
  })

const remove = (eventId: string): Task<true> =>
  deleteOnce(visitClient.deleteEvent(eventId), () => visitClient.getEvent(eventId))

const { CheckedIn, CheckedOut } = VisitorsEnums.VisitorStatus
const isDone = {
  checkin: { status: CheckedIn, refusal: /already checked in/i },
  checkout: { status: CheckedOut, refusal: /already checked out/i },
}
