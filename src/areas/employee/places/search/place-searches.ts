/*
 * Turns the criteria of a list into requests for buildings, workspaces and a person's own
 * bookings. Buildings with a pass and workspaces share findReservable, which asks how things stand
 * in the next half hour. Where places become cards, the mapping replaces the items and keeps the
 * rest of the page, so paging goes on working.
 */
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import { eventClient } from '~/data/reservations/bookings/event-client'
import { placeCards } from '~/data/reservations/places/place-cards'
import { resourceClient } from '~/data/reservations/places/resource-client'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { criteriaHelper } from '~/platform/requests/criteria'

const { processBuilding, processWorkspace } = placeCards

/** Buildings for which people can have a pass, with how they stand now. */
export const getBuildings = (criteria: ListCriteria) =>
  findReservable({ ...criteria, sortBy: 'name' }, 'building').map((page) => ({
    ...page,
    items: page.items.map(processBuilding),
  }))

/** Buildings in which the signed-in person may book rooms and desks. */
export const getMyBuildings = (criteria: ListCriteria) =>
  resourceClient
    .getMyBuildings(criteriaHelper.withFilters({ ...criteria, sortBy: 'name' }, { includesourceobject: true }))
    .map((page) => ({ ...page, items: page.items.map(processBuilding) }))

export const getWorkspaces = (criteria: ListCriteria) =>
  findReservable(criteria, reservationFiltersHelper.getResourceTypeFilters()).map((page) => ({
    ...page,
    items: page.items.map(processWorkspace),
  }))

/** What the signed-in person has booked from now on. */
export const getReservations = (criteria: ListCriteria) =>
  eventClient.getMyEvents({
    ...criteria,
    filters: [
      { key: 'includesourceobject', value: 'true' },
      { key: 'startat', value: new Date() },
    ],
  })

/**
 * The list's cursor is sent as the page, and its start is blanked. The clock is read once so that
 * both ends agree: at 10:00 the window is 10:00 to 10:30, which is 30 * 60,000 = 1,800,000 ms.
 * Taken places are asked for too, since people search by name here.
 */
function findReservable({ cursor, ...criteria }: ListCriteria, types: string) {
  const now = Date.now()
  return availabilityClient.getReservableResources(
    criteriaHelper.withFilters(
      { ...criteria, start: undefined, page: cursor, filters: [] },
      {
        types,
        startat: new Date(now),
        endat: new Date(now + 30 * 60_000),
        includesourceobject: true,
        reservablestatus: 'available,unavailable,checkin',
      },
    ),
  )
}
