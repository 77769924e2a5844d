import { address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { mapListPage, searchPage, type ListPage } from '~/platform/requests/list-page'
import { readNextPageList, searchNextPageList, type NextPageList } from '~/platform/requests/next-page-list'
import { sendHttpRequest, sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { LockRequest } from '../bookings/reservation-request'
import type { RecurrenceAvailability, ReservableTimeSuggestion, ResourceSchedule } from './availability'
import { availabilityMapper } from './availability-mapper'
import type { RecurrenceQuery, ReservableQuery, TimeSuggestionQuery } from './availability-query'
import type {
  ReservableResource,
  ReservableResourceSuggestion,
  ServerReservableResourceSuggestion,
} from './reservable-resource'
import { reservableResourceMapper } from './reservable-resource-mapper'

type QueryArguments = Parameters<typeof criteriaHelper.constructCriteriaUrl>

const { mapRecurrenceAvailability, mapReservableTimeSuggestion, mapResourceSchedule } = availabilityMapper
const { mapReservableResource, mapReservableResourceSuggestion } = reservableResourceMapper

/** Which places are free, and when. */
export const availabilityClient = {
  /** What can be booked, with how it stands from "startat" to "endat". */
  getReservableResources: (criteria?: Criteria): Task<NextPageList<ReservableResource>> =>
    readNextPageList(address`${base()}/resources/reservable`, criteria, mapReservableResource),

  /** The same for long questions. The order may stand in the address. */
  getReservableResourcesPost: (
    query: ReservableQuery,
    inAddress?: { criteria: QueryArguments[0]; options?: QueryArguments[1] },
  ): Task<NextPageList<ReservableResource>> =>
    searchNextPageList(
      withQuery(
        address`${base()}/resources/reservable`,
        criteriaHelper.constructCriteriaUrl(inAddress?.criteria, inAddress?.options),
      ),
      withTaken(query),
      mapReservableResource,
    ),

  /** Both again, in the locations for whose bookings the signed-in person cares. */
  getConciergeReservableResources: (criteria?: Criteria): Task<NextPageList<ReservableResource>> =>
    readNextPageList(address`${base()}/concierge/resources/reservable/me`, criteria, mapReservableResource),
  getConciergeReservableResourcesPost: (query: ReservableQuery): Task<NextPageList<ReservableResource>> =>
    searchNextPageList(address`${base()}/concierge/resources/reservable/me`, withTaken(query), mapReservableResource),

  /** When all chosen places are free together, the soonest first. */
  getReservableTimeSuggestionsPost: (query: TimeSuggestionQuery): Task<NextPageList<ReservableTimeSuggestion>> =>
    searchNextPageList(address`${base()}/resources/timesuggestions`, query, mapReservableTimeSuggestion),

  /** Places, each with the next time at which it is free. */
  getReservableResourceSuggestions: (criteria?: Criteria): Task<ListPage<ReservableResourceSuggestion>> =>
    sendHttpRequest<ListPage<ServerReservableResourceSuggestion>>({
      url: withQuery(
        address`${base()}/resources/resourcesuggestions`,
        criteriaHelper.constructCriteriaUrl(criteriaHelper.withFilters(criteria, { includesourceobject: true })),
      ),
      ignoreJWTUpdate: true,
    }).map((page) => mapListPage(page, mapReservableResourceSuggestion)),

  /** What a place's day looks like. */
  getResourceSchedules: (resourceId: string, criteria?: Criteria): Task<NextPageList<ResourceSchedule>> =>
    readNextPageList(address`${base()}/resources/${resourceId}/schedules`, criteria, mapResourceSchedule),

  /** How each time of a series stands: in one place, or in all that are asked about. */
  checkRecurrenceAvailability: (resourceId: string, query: RecurrenceQuery): Task<ListPage<RecurrenceAvailability>> =>
    searchPage(address`${base()}/resources/${resourceId}/recurrence/availabilities`, query, mapRecurrenceAvailability),
  checkResourcesRecurrenceAvailability: (query: RecurrenceQuery): Task<ListPage<RecurrenceAvailability>> =>
    searchPage(address`${base()}/resources/recurrence/availabilities`, query, mapRecurrenceAvailability),

  /** Keeps places between two instants for the signed-in person. A new time replaces the one before. */
  lockResources: (resourceIds: string[], from: string, to: string): Task<unknown> =>
    sendOnce({
      url: address`${base()}/locks/resources`,
      method: 'POST',
      data: { resourceIds, from, to } satisfies LockRequest,
      expectedRefusal: 409,
    }),
  unlockResources: (resourceIds: string[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/locks/resources`, method: 'DELETE', data: { resourceIds } }),
}

/** Taken places too, unless a caller wants others: people ask why they can't have one. Servers may answer only free ones. */
const withTaken = (query: ReservableQuery): ReservableQuery => ({
  ...query,
  reservableStatus: query.reservableStatus ?? ['available', 'unavailable', 'checkin'],
})

const base = configurationService.getReservationUrl
