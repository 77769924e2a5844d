/*
 * Sends the requests of concierges and managers to the reservation service and maps what comes
 * back. Lists go through `readPage`, or through `searchPage` where a model says what is wanted; a
 * single filter is read with `sendHttpRequest`, and changes go through `sendOnce`. Where one
 * record is expected, `ifFilled` stands in front of the mapper, so such a task can give null.
 * Deletions hand on their answer unmapped.
 */
import type { ServerUser } from '~/data/users/user'
import { DTOType } from '~/platform/enums/dto-type'
import { ifFilled } from '~/platform/records'
import { address, type Address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, searchPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest, sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { eventMapper } from '../bookings/event-mapper'
import type { ReservationEvent } from '../bookings/reservation'
import type { Resource } from '../places/resource'
import { resourceMapper } from '../places/resource-mapper'
import { administrationMapper } from './administration-mapper'
import type { SavedCalendarFilter, ServerSavedCalendarFilter } from './saved-filter'
import type { ConciergeLocation, ServerUserPermission, UserPermission, UserPermissionChange } from './user-permission'

/** Somebody who works for the signed-in person. */
export interface TeamMember extends ServerTeamMember {
  /**
   * Set by `getManagerUsers`; it is no part of what `ServerTeamMember` describes.
   */
  _dtoType: 'userUser'
}

/** Something that has been ordered from a menu with a booking. */
export interface OrderedItem {
  startAt: string
  title: string
  /** The names of the place and of who has booked it. */
  resource?: string
  organizer?: string
  item: string
  quantity: number
  note?: string
}

interface ServerTeamMember {
  id: string
  name: string
  user?: Pick<ServerUser, 'id' | 'name' | 'email'>
}

/**
 * The two fields that can be written. A patch may carry just one of them, and the id of the filter
 * goes into the address instead.
 */
type FilterChange = Partial<Pick<SavedCalendarFilter, 'name' | 'queries'>>

/**
 * Taken off their objects so that they can be handed on as plain functions. They are then called
 * without `this`, so a mapper that came to use it would break here.
 */
const { mapConciergeFilter, mapConciergeLocation, mapManagerFilter, mapUserPermissions } = administrationMapper
const { mapEvent } = eventMapper
const { mapResource } = resourceMapper

/** For those who care for other people's bookings: in their locations, or of their team. */
export const conciergeClient = {
  /** What the signed-in person may do as a concierge, and where. */
  getMyConciergePermissions: (criteria?: Criteria): Task<ListPage<UserPermission>> =>
    readPage(address`${base()}/concierge/userpermissions/me`, criteria, mapUserPermissions),
  // No person is passed: `me` in the path stands for whoever is signed in, here and in the other
  // addresses that have it.
  getMyConciergeLocations: (criteria?: Criteria): Task<ListPage<ConciergeLocation>> =>
    readPage(address`${base()}/concierge/locations/me`, criteria, mapConciergeLocation),
  getMyConciergeResources: (criteria?: Criteria): Task<ListPage<Resource>> =>
    readPage(address`${base()}/concierge/resources/me`, criteria, mapResource),
  getMyConciergeEvents: (criteria?: Criteria): Task<ListPage<ReservationEvent>> =>
    readPage(address`${base()}/concierge/events/me`, criteria, mapEvent),
  // Same address and mapper as `getMyConciergeEvents`, but the model goes to `searchPage` instead
  // of criteria to `readPage`.
  getMyConciergeEventsPost: (model: object): Task<ListPage<ReservationEvent>> =>
    searchPage(address`${base()}/concierge/events/me`, model, mapEvent),
  /** What has been ordered with bookings. */
  getReservationConciergeReportsService: (model: object): Task<ListPage<OrderedItem>> =>
    searchPage(address`${base()}/concierge/reports/service`, model, (item: OrderedItem) => item),

  // The marker comes after the spread, so it wins over a field of the same name in the answer.
  getManagerUsers: (criteria?: Criteria): Task<ListPage<TeamMember>> =>
    readPage(address`${base()}/managers/me/users`, criteria, (member: ServerTeamMember) => ({
      ...member,
      _dtoType: DTOType.User.User,
    })),
  getMyManagerEvents: (criteria?: Criteria): Task<ListPage<ReservationEvent>> =>
    readPage(address`${base()}/managers/me/events`, criteria, mapEvent),
  // Takes criteria like `getMyManagerEvents`, not a model as the concierge's search does; only the
  // end of the address differs.
  searchMyManagerEvents: (criteria?: Criteria): Task<ListPage<ReservationEvent>> =>
    readPage(address`${base()}/managers/me/events/search`, criteria, mapEvent),

  /** All concierges, for administrators. */
  getConcierges: (criteria?: Criteria): Task<ListPage<UserPermission>> =>
    readPage(
      address`${base()}/userpermissions`,
      criteriaHelper.withFilters(criteria, { role: 'Concierge' }),
      mapUserPermissions,
    ),
  // Nothing adds a role here, whereas `getConcierges` filters by "Concierge". What is created is
  // just what `grant` says.
  createUserPermission: (grant: UserPermissionChange): Task<UserPermission | null> =>
    sendOnce<ServerUserPermission>({ url: address`${base()}/userpermissions`, method: 'POST', data: grant }).map(
      ifFilled(mapUserPermissions),
    ),
  // The id belongs to the permission, as in the two deletions below, and not to the person who
  // holds it.
  patchConcierge: (id: string, grant: UserPermissionChange): Task<UserPermission | null> =>
    sendOnce<ServerUserPermission>({ url: address`${base()}/userpermissions/${id}`, method: 'PATCH', data: grant }).map(
      ifFilled(mapUserPermissions),
    ),
  deleteConcierge: (id: string): Task<unknown> =>
    sendOnce({ url: address`${base()}/userpermissions/${id}`, method: 'DELETE' }),
  // One POST for all of them, with the ids in the body. An empty list is sent too.
  batchDeleteConcierges: (ids: string[]): Task<unknown> =>
    sendOnce({
      url: address`${base()}/userpermissions/batchdelete`,
      method: 'POST',
      data: { userPermissionIds: ids },
    }),

  /** What concierges have saved of their calendars. */
  getMyConciergeFilters: (criteria?: Criteria): Task<ListPage<SavedCalendarFilter>> =>
    readPage(address`${base()}/concierge/filters/me`, criteria, mapConciergeFilter),
  getConciergeFilter: (id: string) => readFilter(address`${base()}/concierge/filters/${id}`),
  // Creating posts to the address of the list and patching goes to that of one filter; both share
  // `saveFilter`, as the managers' methods do.
  createConciergeFilter: (filter: FilterChange) => saveFilter('POST', address`${base()}/concierge/filters`, filter),
  patchConciergeFilter: (id: string, filter: FilterChange) =>
    saveFilter('PATCH', address`${base()}/concierge/filters/${id}`, filter),
  deleteConciergeFilter: (id: string): Task<unknown> =>
    sendOnce({ url: address`${base()}/concierge/filters/${id}`, method: 'DELETE' }),

  /** The same of managers. Only their list lies elsewhere. */
  getMyManagerFilters: (criteria?: Criteria): Task<ListPage<SavedCalendarFilter>> =>
    readPage(address`${base()}/managers/me/filters`, criteria, mapManagerFilter),
  getManagerFilter: (id: string) => readFilter(address`${base()}/managers/filters/${id}`),
  createManagerFilter: (filter: FilterChange) => saveFilter('POST', address`${base()}/managers/filters`, filter),
  patchManagerFilter: (id: string, filter: FilterChange) =>
    saveFilter('PATCH', address`${base()}/managers/filters/${id}`, filter),
  deleteManagerFilter: (id: string): Task<unknown> =>
    sendOnce({ url: address`${base()}/managers/filters/${id}`, method: 'DELETE' }),
}

/**
 * Serves managers as well, because `mapConciergeFilter` and `mapManagerFilter` are the same
 * function. Should one of them change, this and `saveFilter` would need to be told which to use.
 */
const readFilter = (url: Address): Task<SavedCalendarFilter | null> =>
  sendHttpRequest<ServerSavedCalendarFilter>({ url }).map(ifFilled(mapConciergeFilter))

/**
 * Sends `data` as it is: patching filter "7" with only a name sends a PATCH to
 * `concierge/filters/7` whose body has no `queries`.
 */
const saveFilter = (method: 'POST' | 'PATCH', url: Address, data: FilterChange): Task<SavedCalendarFilter | null> =>
  sendOnce<ServerSavedCalendarFilter>({ url, method, data }).map(ifFilled(mapConciergeFilter))

/**
 * Holds the function and not its result, so each request asks for the address anew. It is set only
 * when the module has run to its end, which is why `base()` is called inside the methods and not
 * while `conciergeClient` is built.
 */
const base = configurationService.getReservationUrl
