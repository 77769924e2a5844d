import { address, withQuery } from '~/platform/requests/address'
import { criteriaHelper, type Criteria, type FilterValue } from '~/platform/requests/criteria'
import { mapItems, readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { AttendeeProfiles, ServerAttendeeProfiles } from './attendee-profiles'
import type { ReservableResource } from './reservable-resource'
import type { ReservationEvent, ServerReservationEvent } from './reservation'
import type { Resource, ServerResource } from './resource'
import type { ReservationConfiguration } from './reservation-configuration'
import { reservationMapper } from './reservation-mapper'
import type { AtPlace, CheckinRequest } from './reservation-request'
import type { UserPermission } from './user-permission'

export interface ReservableResourcePage {
  items: ReservableResource[]
  /** Where the list goes on. */
  nextPage?: string | number
  isEndOfPage?: boolean
}

export interface MyEventsCriteria extends Criteria {
  /** Only events that stand so, by the names of `EventStatus`. */
  status?: FilterValue
  authorIds?: FilterValue
}

/** The organisation's places and who has booked them. */
export const reservationApiService = {
  /** Comes with where it is on the maps. */
  getResource(id: string, criteria?: Criteria): Task<Resource> {
    const filtered = criteriaHelper.withFilters(criteria, { includesourceobject: true })
    return sendHttpRequest<ServerResource>({
      url: withQuery(
        address`${base()}/resources/${id}`,
        criteriaHelper.constructCriteriaUrl(filtered, { noMaxResult: true }),
      ),
    }).map(reservationMapper.mapResource)
  },

  /** Rooms and desks, but also buildings and floors: filter by "types". */
  getResources: (criteria?: Criteria): Task<ListPage<Resource>> =>
    readPage(address`${base()}/resources`, criteria, reservationMapper.mapResource),

  /** What can be booked, with how it stands from "startat" to "endat". */
  getReservableResources: (criteria?: Criteria): Task<ReservableResourcePage> =>
    sendHttpRequest<Partial<ReservableResourcePage> & { items?: ServerResource[] }>({
      url: withQuery(
        address`${base()}/resources/reservable`,
        criteriaHelper.constructCriteriaUrl(criteria && { ...criteria, page: criteria.page ?? 0 }, {
          isCursorApi: true,
        }),
      ),
    }).map(({ items, nextPage, isEndOfPage }) => ({
      items: mapItems(items, reservationMapper.mapReservableResource),
      nextPage,
      isEndOfPage,
    })),

  /** Those that are open to the signed-in person. */
  getMyBuildings: (criteria?: Criteria): Task<ListPage<Resource>> =>
    readPage(address`${base()}/users/me/buildings`, criteria, reservationMapper.mapResource),

  /** What the signed-in person has booked, or comes to. */
  getMyEvents: ({ status, authorIds, ...criteria }: MyEventsCriteria = {}): Task<ListPage<ReservationEvent>> =>
    readPage(
      address`${base()}/users/me/events`,
      criteriaHelper.withFilters(criteria, { status: status || undefined, UserIds: authorIds || undefined }),
      reservationMapper.mapEvent,
    ),

  /** Gives back what is left of the time. */
  endEvent: (eventId: string, payload?: AtPlace): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/events/${eventId}/end`, method: 'POST', data: payload, multiplex: true }),

  checkinEvent: ({ id }: { id: string }, payload?: CheckinRequest): Task<ReservationEvent> =>
    sendHttpRequest<ServerReservationEvent>({
      url: address`${base()}/events/${id}/checkin`,
      method: 'POST',
      data: payload,
      multiplex: true,
      ignoreJWTUpdate: true,
    }).map(reservationMapper.mapEvent),

  /** The locations for whose bookings the signed-in person may care. */
  getMyConciergePermissions: (criteria?: Criteria): Task<ListPage<UserPermission>> =>
    readPage(address`${base()}/concierge/userpermissions/me`, criteria, reservationMapper.mapUserPermissions),

  getConfigurations: (): Task<ReservationConfiguration> =>
    sendHttpRequest<Partial<ReservationConfiguration>>({ url: address`${base()}/configurations/me` }).map(
      reservationMapper.mapConfigurations,
    ),

  /** Who is at a building, in a room or at a desk between two instants, both written in UTC. */
  getAttendeesToResourceByDate: (
    resourceId: string,
    startAt: string,
    endAt: string,
    keyword?: string,
  ): Task<ListPage<AttendeeProfiles>> =>
    sendHttpRequest<ListPage<ServerAttendeeProfiles>>({
      url: withQuery(
        address`${base()}/resources/${resourceId}/attendeeprofiles`,
        criteriaHelper.createQueryParamsURL({ startAt, endAt, ...(keyword ? { keyword } : {}) }),
      ),
    }).map(reservationMapper.mapAttendeesToResource),
}

const base = configurationService.getReservationUrl
