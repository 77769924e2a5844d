import dayjs from 'dayjs'
import type { EventFilters } from '~/data/reservations/availability/workspace-filters'
import { eventClient } from '~/data/reservations/bookings/event-client'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import { putRelevantFirst } from '~/platform/texts/order'
import { toInstant } from '~/platform/time/time-zone-helper'

const { NotConfirmed, Pending, Checkin, Active, Conflict, Completed } = ReservationEnums.EventStatus
const allButCancelled = [NotConfirmed, Pending, Checkin, Active, Conflict, Completed].join(', ')

/** One page of what the signed-in person has booked or comes to, from today on unless they want other days. */
export const getMyEvents = (criteria: Criteria, filters: EventFilters): Task<ListPage<ReservationEvent>> =>
  eventClient.getMyEvents(initCriteria({ ...criteria, sortBy: 'startAt' }, filters))

/** The ten that fit best. */
export const searchReservations = (keywords: string, filters: EventFilters): Task<ReservationEvent[]> =>
  eventClient
    .getMyEvents(initCriteria({ keywords, maxResults: 10 }, filters))
    .map(({ items }) => putRelevantFirst(items, 'title', keywords))

const initCriteria = (criteria: Criteria, { status, startDate, endDate, location }: EventFilters) =>
  criteriaHelper.withFilters(criteria, {
    status: status && status !== 'all' ? status : allButCancelled,
    includesourceobject: 'true',
    startAt: startDate ? toInstant(startDate) : dayjs().startOf('day').toDate(),
    locationid: location?.id,
    endAt: endDate && toInstant(endDate),
  })
