import { availabilityClient } from '~/data/reservations/availability-client'
import type { ReservableQuery } from '~/data/reservations/availability-query'
import type { ReservableResource } from '~/data/reservations/reservable-resource'
import type { ReservableFilter } from '~/data/reservations/reservable-search'
import { reservationFiltersHelper } from '~/data/reservations/reservation-filters-helper'
import type { WorkspaceFilters } from '~/data/reservations/workspace-filters'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { type Filter, criteriaHelper } from '~/platform/requests/criteria'
import type { BookingStore } from './booking-store'

const { Available } = ReservationEnums.ResourceStatus

/**
 * A page of places. With the first one comes all else that stands beside the list, so that nothing moves later: how the
 * chosen place stands now, and another time when nothing is free.
 */
export async function readPlaces({ wish }: BookingStore, query: ReservableQuery, { cursor, limit }: ListCriteria) {
  const page = await search({ ...query, limit, ...(cursor && { page: cursor }) })
  if (cursor) return page
  const hasFree = page.items.some(({ reservableStatus }) => reservableStatus === Available)
  const [place, nextFree] = await Promise.all([
    findChosen(wish.place, page.items, query),
    hasFree || page.items.length === 0 ? null : findNextFree(query, wish.search).catch(() => null),
  ])
  change(wish, { nextFree })
  // People may have gone on to another one meanwhile.
  if (place?.id === wish.place?.id) change(wish, { place })
  return page
}

const search = availabilityClient.getReservableResourcesPost

/** It may be on another page, or have been found by its name. */
async function findChosen(place: ReservableResource | null, shown: ReservableResource[], query: ReservableQuery) {
  const listed = shown.find(({ id }) => id === place?.id)
  if (!place || listed) return listed ?? null
  const { startAt, endAt, recurrence } = query
  const time = { startAt, endAt, ...(recurrence && { recurrence }) }
  const { items } = await search({ ...time, resourceIds: [place.id], includeSourceObject: true })
  return items[0] ?? place
}

/** Nothing while a place on another page is free. */
async function findNextFree(query: ReservableQuery, wanted: WorkspaceFilters) {
  const free = await search({ ...query, reservableStatus: [Available], limit: 1 })
  if (free.items.length > 0) return null
  const filters = reservationFiltersHelper.getReservablesCriteriaFilters({ ...wanted, status: 'all' })
  const { startAt = '', endAt = '' } = query
  const workspacereservationdurationinminutes = (Date.parse(endAt) - Date.parse(startAt)) / 60_000
  const { items } = await availabilityClient.getReservableResourceSuggestions(
    criteriaHelper.withFilters(
      { limit: 1, filters: filters.filter(isPlain) },
      { workspacereservationdurationinminutes },
    ),
  )
  return items[0] ?? null
}

/** A series doesn't fit into an address. */
const isPlain = (filter: ReservableFilter): filter is Filter => filter.key !== 'recurrence'
