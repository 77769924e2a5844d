import { eventClient } from '~/data/reservations/bookings/event-client'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { getResourceTypeFilters } from '~/data/reservations/places/resource-types'
import type { Visitor } from '~/data/visitors/visitor'
import { visitorsApiService } from '~/data/visitors/visitors-api-service'
import type { RowRange, SuggestionRow } from '~/kit/fields/suggestions'
import { findPeople, type PickedPerson } from '~/parts/users/person-rows'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { criteriaHelper } from '~/platform/requests/criteria'
import { putRelevantFirst } from '~/platform/texts/order'
import type { ChosenPlace } from './test-host'

export interface EventRow extends SuggestionRow {
  id: string
  title: string
  event?: ReservationEvent
}

export type PlaceRow = SuggestionRow & ChosenPlace

/** What the fields of the test page suggest. */
export const hostSearch = {
  /** The person's own reservations, where they are now. */
  searchReservations(keywords: string) {
    const filters = {
      includesourceobject: 'true',
      includesublocations: 'true',
      locationid: permissionHelper.getCurrentUser().networkId,
    }
    return eventClient
      .getMyEvents(criteriaHelper.createCriteria({ limit: 10, sortBy: 'startAt', keywords, filters }))
      .map(({ items }) =>
        putRelevantFirst(items, 'title', keywords).map((event): EventRow => ({
          id: event.id,
          name: event.title,
          title: event.title,
          event,
        })),
      )
  },

  getVisitors: (keywords: string) =>
    visitorsApiService
      .getVisitors(criteriaHelper.createCriteria({ limit: 10, sortBy: 'name', ...(keywords && { keywords }) }))
      .map(({ items }): Visitor[] => items),

  /** The first of both, since one more letter finds the others. */
  async findPeopleAndVisitors(keywords: string): Promise<PickedPerson[]> {
    const [{ items: people }, visitors] = await Promise.all([
      findPeople(keywords, firstRows),
      // Where nobody has visitors, colleagues are enough.
      hostSearch.getVisitors(keywords).catch(() => []),
    ])
    return [...people, ...visitors.filter(({ email }) => email).map(asPerson)]
  },

  /** Buildings, rooms and desks. */
  async findPlaces(keywords: string): Promise<PlaceRow[]> {
    const criteria = { ...firstRows, keywords, sortBy: 'name' }
    const [buildings, places] = await Promise.all([
      resourceClient.getMyBuildings(criteriaHelper.createCriteria(criteria)),
      resourceClient.getResources(
        criteriaHelper.createCriteria({ ...criteria, filters: { types: getResourceTypeFilters() } }),
      ),
    ])
    return [...buildings.items, ...places.items].map(({ id, name }) => ({ id, name }))
  },
}

const firstRows: RowRange = { start: 0, limit: 20 }

const asPerson = ({ id, email, firstName, lastName, fullName }: Visitor): PickedPerson => {
  const name = fullName ?? [firstName, lastName].filter(Boolean).join(' ')
  return { id, email, name, iconModel: { name, thumbnail: null } }
}
