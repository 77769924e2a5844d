import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { type Criteria, criteriaHelper, largestPage } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { serviceUtils } from '~/platform/requests/service-utils'
import { allTasks, type Task } from '~/platform/requests/task'
import { toInstant } from '~/platform/time/time-zone-helper'
import type { ReservationEvent } from '../bookings/reservation'
import { conciergeClient } from '../people/concierge-client'
import type { CalendarFilters } from './calendar-filters'

const { Active, Checkin, Completed, Conflict, NotConfirmed, Pending } = ReservationEnums.EventStatus
const shownStatuses = [NotConfirmed, Pending, Checkin, Active, Conflict, Completed]

/** What a search needs of the filters. Hand over other `resources` to read only some columns. */
export type EventSearch = Pick<CalendarFilters, 'resources' | 'startDate' | 'endDate' | 'status' | 'checkpoints'>

/** The body of a concierge's search. */
export const getConciergeEventsPostCriteria = (filters: EventSearch, criteria: Criteria = {}) => ({
  ...criteria,
  sortBy: criteria.sortBy || 'startat',
  includesourceobject: true,
  resourceids: idsOf(filters),
  ...rangeOf(filters),
  statuses: listStatuses(filters.status),
  ...(filters.checkpoints.length > 0 && {
    resourceCheckpointRules: filters.checkpoints.map(({ id, filters: { operator, labels, events } = {} }) => ({
      resourceCheckpointId: id,
      operator,
      customLabels: labels ?? [],
      checkpointResults: events,
    })),
  }),
})

/** One page of the bookings of the places on show. */
export const getConciergeEvents = (filters: EventSearch, criteria?: Criteria): Task<ListPage<ReservationEvent>> =>
  conciergeClient.getMyConciergeEventsPost(getConciergeEventsPostCriteria(filters, criteria))

export const getAllConciergeEvents = (filters: EventSearch): Task<ListPage<ReservationEvent>> =>
  serviceUtils.getAllItemsPaged(
    conciergeClient.getMyConciergeEventsPost,
    getConciergeEventsPostCriteria(filters, { start: 0, limit: largestPage }),
  )

/** The same for a manager, whose bookings aren't narrowed by status or checkpoints. */
export const setManagerEventsCriteria = (filters: EventSearch, criteria?: Criteria): Criteria =>
  criteriaHelper.withFilters(criteria, {
    includesourceobject: true,
    userids: idsOf(filters).join(','),
    ...rangeOf(filters),
    status: shownStatuses.join(','),
  })

/** One page of what the people on show have booked, or come to. */
export function getManagerEvents(filters: EventSearch, criteria: Criteria = {}): Task<ListPage<ReservationEvent>> {
  const { start = 0, limit = largestPage } = criteria
  const [group = filters, ...others] = groupsOf(filters)
  if (others.length === 0) return conciergeClient.getMyManagerEvents(setManagerEventsCriteria(group, criteria))
  // Each group has what may stand on this page.
  const soFar = { ...criteria, start: 0, limit: start + limit }
  return allTasks(
    [group, ...others].map((one) => conciergeClient.getMyManagerEvents(setManagerEventsCriteria(one, soFar))),
  ).map((pages) => {
    const { items, size } = merge(pages)
    return { items: items.slice(start, start + limit), size }
  })
}

export const getAllManagerEvents = (filters: EventSearch): Task<ListPage<ReservationEvent>> =>
  allTasks(
    groupsOf(filters).map((group) =>
      serviceUtils.getAllItemsPaged(
        conciergeClient.getMyManagerEvents,
        setManagerEventsCriteria(group, { start: 0, limit: largestPage, sortBy: 'startat' }),
      ),
    ),
  ).map(merge)

/** "all" stands for everything but what has been cancelled. */
export const listStatuses = (status: string): string[] =>
  status && status !== 'all' ? status.split(',') : [...shownStatuses]

export const rangeOf = ({ startDate, endDate }: Pick<EventSearch, 'startDate' | 'endDate'>) => ({
  startat: toInstant(startDate).toISOString(),
  endat: toInstant(endDate).toISOString(),
})

const idsOf = ({ resources }: EventSearch) => resources.map(({ id }) => id)

/** More ids don't fit into an address. */
const idsInAddress = 50

function groupsOf(filters: EventSearch): EventSearch[] {
  const { startDate, endDate, status, checkpoints, resources } = filters
  return Array.from({ length: Math.ceil(resources.length / idsInAddress) }, (_, index) => ({
    startDate,
    endDate,
    status,
    checkpoints,
    resources: resources.slice(index * idsInAddress, (index + 1) * idsInAddress),
  }))
}

/** People of two groups may come to the same booking. */
function merge(pages: ListPage<ReservationEvent>[]): ListPage<ReservationEvent> {
  const all = pages.flatMap(({ items }) => items)
  const items = [...new Map(all.map((event) => [event.id, event])).values()].toSorted(
    (one, other) => Date.parse(one.startAt) - Date.parse(other.startAt),
  )
  const size = pages.reduce((sum, page) => sum + page.size, 0) - (all.length - items.length)
  return { items, size }
}
