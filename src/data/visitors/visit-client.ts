import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { reservableResourceMapper } from '~/data/reservations/availability/reservable-resource-mapper'
import { ifFilled } from '~/platform/records'
import { address, withQuery, type Address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type {
  InvitationRequest,
  ServerEventSummary,
  ServerInvitation,
  ServerVisitorsEvent,
  VisitChange,
  VisitorCheckpointAnswer,
  VisitorsEvent,
  VisitorsEventSummary,
  VisitorsInvitation,
} from './visit'
import type { ServerVisitor, Visitor } from './visitor'
import { visitorsMapper } from './visitors-mapper'

/** A host's answer to somebody who came without an invitation. */
export type InviteAnswer = 'confirm' | 'reject'
/** A visitor's own answer to an invitation. */
export type VisitAnswer = 'accept' | 'tentative' | 'decline'
/** "Visitor already checked in" and "Visitor already checked out" are refusals that callers take for done. */
export type VisitorAction = 'checkin' | 'checkout'

const { mapEvent, mapEventSummary, mapInvite, mapVisitor } = visitorsMapper

/** Invitations, and the visits that come of them. */
export const visitClient = {
  createInvite: (invite: InvitationRequest): Task<VisitorsInvitation | null> =>
    sendInvite(address`${base()}/invitations`, invite),
  deleteInvite: (invitationId: string): Task<unknown> =>
    sendOnce({ url: address`${base()}/invitations/${invitationId}`, method: 'DELETE' }),
  getInvites: (criteria?: Criteria): Task<ListPage<VisitorsInvitation>> =>
    readPage(address`${base()}/invitations`, criteria, mapInvite),
  updateInviteStatus: (inviteId: string, status: InviteAnswer): Task<VisitorsInvitation | null> =>
    sendInvite(address`${base()}/invitations/${inviteId}/${status}`),
  getEventsFromInvite: (invitationId: string): Task<ListPage<VisitorsEvent>> =>
    readPage(address`${base()}/invitations/${invitationId}/events`, undefined, mapEvent),
  updateEventStatus: (inviteId: string, eventId: string, status: string): Task<VisitorsEvent | null> =>
    sendEvent('POST', address`${base()}/invitations/${inviteId}/events/${eventId}/${status}`),
  /** @deprecated Use `postVisitorAction` of `visitChanges`, which also finds out what became of a lost answer. */
  updateVisitorStatus: (inviteId: string, eventId: string, visitorId: string, status: string): Task<Visitor | null> =>
    sendOnce<ServerVisitor>({
      url: address`${base()}/invitations/${inviteId}/events/${eventId}/visitors/${visitorId}/${status}`,
      method: 'POST',
    }).map(ifFilled(mapVisitor)),

  getEvent: (id: string): Task<VisitorsEvent | null> => readEvent(address`${base()}/events/${id}`),
  /** All that the signed-in person may see. */
  getEvents: (criteria?: Criteria): Task<ListPage<VisitorsEvent>> =>
    readPage(address`${base()}/events`, criteria, mapEvent),
  /** Those that they host. */
  getMyEvents: (criteria?: Criteria): Task<ListPage<VisitorsEvent>> =>
    readPage(address`${base()}/events/me`, criteria, mapEvent),
  getEventSummary: (criteria?: Criteria): Task<VisitorsEventSummary> =>
    sendOnce<ServerEventSummary>({
      url: withQuery(address`${base()}/events/summary/`, criteriaHelper.constructCriteriaUrl(criteria)),
    }).map(mapEventSummary),
  /** The visit that belongs to a booking, by the id of the booking's event. */
  getEventInvititationById: (eventId: string): Task<VisitorsEvent | null> =>
    readEvent(address`${base()}/events/reservationevents/${eventId}/invitation`),
  /** @deprecated Use `patchEvent`: this empties what isn’t sent. */
  updateEvent: (event: VisitChange): Task<VisitorsEvent | null> =>
    sendEvent('PUT', address`${base()}/events/${event.id}`, event),
  patchEvent: (event: VisitChange): Task<VisitorsEvent | null> =>
    sendEvent('PATCH', address`${base()}/events/${event.id}`, event),
  cancelEvent: (eventId: string): Task<VisitorsEvent | null> =>
    sendEvent('POST', address`${base()}/events/${eventId}/cancel`),
  deleteEvent: (eventId: string): Task<unknown> =>
    sendOnce({ url: address`${base()}/events/${eventId}`, method: 'DELETE' }),

  /** For visitors who have an invitation before them. */
  postCurrentVisitorAction: (eventId: string, action: VisitAnswer): Task<VisitorsEvent | null> =>
    sendEvent('POST', address`${base()}/events/${eventId}/${action}`),
  postVisitorAction: (
    visitorId: string,
    eventId: string,
    action: VisitorAction,
    resourceId?: string,
  ): Task<VisitorsEvent | null> =>
    sendEvent(
      'POST',
      address`${base()}/events/${eventId}/visitors/${visitorId}/${action}`,
      action === 'checkin' && resourceId ? { resourceId } : undefined,
    ),

  /** Whose visit a code belongs to. Codes are typed, or scanned. */
  verifyRegistrationCode: (code: string): Task<{ eventId: string; visitorId: string } | null> =>
    sendOnce<{ eventId: string; visitorId: string }>({ url: address`${base()}/registrationcodes/${code}` }).map(
      ifFilled(({ eventId, visitorId }) => ({ eventId, visitorId })),
    ),
  /** Where visitors can be invited to. */
  getReservableResources: (criteria?: Criteria): Task<ListPage<ReservableResource>> =>
    readPage(address`${base()}/resources/reservable`, criteria, reservableResourceMapper.mapReservableResource),
  updateVisitorCheckpoint: ({ checkpointId, ...data }: VisitorCheckpointAnswer): Task<unknown> =>
    sendOnce({ url: address`${base()}/checkpoints/${checkpointId}/status`, method: 'PATCH', data }),
}

const readEvent = (url: Address) => sendOnce<ServerVisitorsEvent>({ url }).map(ifFilled(mapEvent))

const sendEvent = (method: 'POST' | 'PUT' | 'PATCH', url: Address, data?: object) =>
  sendOnce<ServerVisitorsEvent>({ url, method, data }).map(ifFilled(mapEvent))

const sendInvite = (url: Address, data?: InvitationRequest) =>
  sendOnce<ServerInvitation>({ url, method: 'POST', data }).map(ifFilled(mapInvite))

const base = configurationService.getVisitorsUrl
