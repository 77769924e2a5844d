import { emptyGuid } from '~/platform/guids'
import { ifFilled } from '~/platform/records'
import { address, type Address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria, type FilterValue } from '~/platform/requests/criteria'
import { mapListPage, readPage, type ListPage } from '~/platform/requests/list-page'
import { readNextPageList, type NextPageList } from '~/platform/requests/next-page-list'
import { sendHttpRequest, sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { ReservationEvent, ServerReservationEvent, UserEvents } from './reservation'
import { eventMapper } from './event-mapper'
import type {
  AtPlace,
  CancelRequest,
  CheckinRequest,
  DeleteRequest,
  RecurrenceUpdate,
  ReservationChange,
} from './reservation-request'

export interface EventCriteria extends Criteria {
  /** Only events that stand so, by the names of `EventStatus`. */
  status?: FilterValue
  authorIds?: FilterValue
}

const { mapEvent, mapUserEvent } = eventMapper

/** Reads an event as whoever has opened it may see it. */
export function findEventReader({ isManager, isConcierge, isApproval }: EventViewer) {
  if (isManager) return eventClient.getManagerEvent
  if (isConcierge) return eventClient.getConciergeEvent
  return isApproval ? eventClient.getApprovalEvent : eventClient.getEvent
}

interface EventViewer {
  isManager?: boolean
  isConcierge?: boolean
  isApproval?: boolean
}

/** The single times at which people have booked something. Each has an id of its own. */
export const eventClient = {
  getEvent: (eventId: string): Task<ReservationEvent | null> =>
    readEvent(address`${base()}/events/${eventId}?includesourceobject=true`),
  /** One that waits for the signed-in person's approval. */
  getApprovalEvent: (eventId: string): Task<ReservationEvent | null> =>
    readEvent(address`${base()}/approval/users/me/events/${eventId}?includesourceobject=true`),
  /** One of somebody who works for them. */
  getManagerEvent: (eventId: string): Task<ReservationEvent | null> =>
    readEvent(address`${base()}/managers/me/events/${eventId}?includesourceobject=true`),
  /** One in a location for which they care. */
  getConciergeEvent: (eventId: string): Task<ReservationEvent | null> =>
    readEvent(address`${base()}/concierge/events/${eventId}?includesourceobject=true`),

  getEvents: (criteria?: Criteria): Task<ListPage<ReservationEvent>> =>
    readPage(address`${base()}/events`, criteria, mapEvent),
  /** What the signed-in person has booked, or comes to. */
  getMyEvents: (criteria?: EventCriteria): Task<ListPage<ReservationEvent>> =>
    readPage(address`${base()}/users/me/events`, withEventFilters(criteria), mapEvent),
  getUserEvents: (criteria: EventCriteria | undefined, id: string): Task<ListPage<ReservationEvent>> =>
    readPage(
      address`${base()}/users/${id}/events`,
      criteriaHelper.withFilters(withEventFilters(criteria), { includesourceobject: true }),
      mapEvent,
    ),
  /** Where people are, by their bookings. */
  getPeopleEvents: (criteria?: Criteria): Task<NextPageList<UserEvents>> =>
    readNextPageList(address`${base()}/users/events`, criteria, mapUserEvent),

  /** Those that wait for the signed-in person's approval. `size` also counts the broken ones, which are left out. */
  getMyApprovalEvents: (criteria?: Criteria): Task<ListPage<ReservationEvent>> =>
    readPage<ServerReservationEvent>(address`${base()}/approval/users/me/events`, criteria).map((page) =>
      mapListPage({ ...page, items: page.items.filter(isValid) }, mapEvent),
    ),
  approveEvent: (eventId: string, reason?: string): Task<unknown> =>
    sendOnce({
      url: address`${base()}/events/${eventId}/approval/approve`,
      method: 'POST',
      data: reason ? { reason } : undefined,
    }),
  declineEvent: (eventId: string, reason?: string): Task<unknown> =>
    sendOnce({
      url: address`${base()}/events/${eventId}/approval/decline`,
      method: 'POST',
      data: reason ? { reason } : undefined,
    }),

  /** Only this time, unless the change says more. */
  patchEvent: (model: ReservationChange): Task<ReservationEvent | null> =>
    sendOnce<ServerReservationEvent>({ url: address`${base()}/events/${model.id}`, method: 'PATCH', data: model }).map(
      ifFilled(mapEvent),
    ),
  checkinEvent: ({ id }: { id: string }, payload?: CheckinRequest | null): Task<ReservationEvent | null> =>
    sendOnce<ServerReservationEvent>({
      url: address`${base()}/events/${id}/checkin`,
      method: 'POST',
      data: payload ?? undefined,
      ignoreJWTUpdate: true,
    }).map(ifFilled(mapEvent)),
  /** Gives back what is left of the time. */
  endEvent: (eventId: string, payload?: AtPlace): Task<unknown> =>
    sendOnce({ url: address`${base()}/events/${eventId}/end`, method: 'POST', data: payload }),

  /** It stays in lists, as cancelled. */
  cancelEvent: (id: string, updateOption?: RecurrenceUpdate, model?: CancelRequest): Task<unknown> =>
    sendOnce({
      url: address`${base()}/events/${id}/cancel`,
      method: 'POST',
      data: updateOption ? { ...model, updateOption } : model,
    }),
  /** Nothing stays of it, except, if that is wanted, what an outside calendar has. */
  deleteEvent(id: string, updateOption?: RecurrenceUpdate | null, deleteOrvantiOnly = false): Task<unknown> {
    const request: DeleteRequest = {
      ...(updateOption && { updateOption }),
      ...(deleteOrvantiOnly && { isDeletingFromOrvantiOnly: true }),
    }
    return sendOnce({
      url: address`${base()}/events/${id}/delete`,
      method: 'POST',
      data: Object.keys(request).length > 0 ? request : undefined,
    })
  },
}

const readEvent = (url: Address) => sendHttpRequest<ServerReservationEvent>({ url }).map(ifFilled(mapEvent))

const withEventFilters = ({ status, authorIds, ...criteria }: EventCriteria = {}): Criteria =>
  criteriaHelper.withFilters(criteria, { status: status || undefined, UserIds: authorIds || undefined })

/** Some approvals are left of bookings that are gone. */
function isValid({ id, reservationId }: ServerReservationEvent): boolean {
  const isThere = id !== emptyGuid()
  if (!isThere) console.info(`Invalid approval event for reservation: ${reservationId}`)
  return isThere
}

const base = configurationService.getReservationUrl
