import { translateMapsPoi } from '~/data/maps/place-kinds'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import { eventClient } from '~/data/reservations/bookings/event-client'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import { type ReservableCriteria, timesOf } from '~/data/reservations/availability/reservable-search'
import type { UserEvent } from '~/data/reservations/bookings/reservation'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { criteriaHelper } from '~/platform/requests/criteria'
import { allTasks, settled, type Task } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'

export type WorkspaceSuggestion = ReservableResource & SuggestionRow

/** Somebody, with where they are by their bookings. */
export interface PersonSuggestion extends SuggestionRow {
  id: string
  name: string
  type: 'Person'
  events: UserEvent[]
}

export type PlaceOrPerson = WorkspaceSuggestion | PersonSuggestion

export const isPerson = (suggestion: PlaceOrPerson): suggestion is PersonSuggestion => suggestion.type === 'Person'

/** Places of all kinds under the screen's other filters, then people. Where some are found, the others may fail. */
export function findPlacesAndPeople(
  keywords: string,
  filters: WorkspaceFilters,
  { includePeople, isConcierge }: { includePeople?: boolean; isConcierge?: boolean },
): Task<PlaceOrPerson[]> {
  const places = findPlaces(keywords, filters, isConcierge)
  if (!includePeople || !keywords) return places
  const people = findPeople(keywords, filters)
  return allTasks([settled(places), settled(people)]).map(([foundPlaces = [], foundPeople = []]) => {
    const found = [
      ...withHeading(t('COMMON.RESOURCES.WORKSPACES', 'Rooms and desks'), foundPlaces),
      ...withHeading(t('COMMON.RESOURCES.PEOPLE', 'People'), foundPeople),
    ]
    return found.length > 0 ? found : allTasks([places, people]).map(() => [])
  })
}

/** Sets what a search for places goes by. */
export function initCriteria(criteria: ReservableCriteria, filters: WorkspaceFilters): ReservableCriteria {
  const { status } = filters
  return {
    ...criteria,
    filters: reservationFiltersHelper.getReservablesCriteriaFilters({
      ...filters,
      type: reservationFiltersHelper.getReservableResourceTypeFilters(),
      subType: 'all',
      status: !status || status === 'all' ? 'available,unavailable,checkin' : status,
    }),
  }
}

function findPlaces(keywords: string, filters: WorkspaceFilters, isConcierge = false): Task<WorkspaceSuggestion[]> {
  const criteria = initCriteria({ keywords, limit: 10 }, filters)
  // A series only fits into a body.
  const query = reservationFiltersHelper.convertGetReservablesCriteriaToPostCritertia(criteria)
  const search = isConcierge
    ? availabilityClient.getConciergeReservableResourcesPost(query)
    : availabilityClient.getReservableResourcesPost(query)
  return search.map(({ items }) =>
    items.map((place) => ({ ...place, icon: translateMapsPoi(place.subType, 'icon') ?? 'icon-room' })),
  )
}

const findPeople = (keywords: string, filters: WorkspaceFilters): Task<PersonSuggestion[]> => {
  const { startat, endat } = timesOf(filters)
  return eventClient
    .getPeopleEvents(criteriaHelper.withFilters({ keywords, limit: 5 }, { startat, endat }))
    .map(({ items }) =>
      items.map(({ userId, userName = '', userDisplayName = userName, events }) => ({
        id: userId,
        name: userDisplayName,
        type: 'Person',
        events,
      })),
    )
}

const withHeading = <Row extends PlaceOrPerson>(label: string, rows: Row[]): Row[] => {
  const [first] = rows
  return first ? [{ ...first, id: label, label, _isGroup: true }, ...rows] : []
}
