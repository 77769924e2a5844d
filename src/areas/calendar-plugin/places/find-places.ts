import { availabilityClient } from '~/data/reservations/availability/availability-client'
import type { ReservableQuery } from '~/data/reservations/availability/availability-query'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { placeCards, type PlaceCard } from '~/data/reservations/places/place-cards'
import type { Resource } from '~/data/reservations/places/resource'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { NextPageList } from '~/platform/requests/next-page-list'
import type { Task } from '~/platform/requests/task'

export type FoundPlace = (Resource | ReservableResource) & PlaceCard

const { Building } = ReservationEnums.ResourceType

/** A page of places of one type, or several with commas between them, with how they stand when the meeting is. */
export const findPlaces = (
  type: string,
  filters: WorkspaceFilters,
  wanted: Pick<ReservableQuery, 'keyword' | 'resourceIds' | 'locationId' | 'limit' | 'page'>,
): Task<NextPageList<ReservableResource & PlaceCard>> =>
  availabilityClient
    .getReservableResourcesPost({
      ...reservationFiltersHelper.getReservablesCriteriaFiltersPost({
        ...filters,
        type: type.toLowerCase(),
        // Some buildings are there for the rooms in them.
        ...(type === Building && { isReservable: 'true,false' }),
      }),
      ...wanted,
      includeSourceObject: true,
    })
    .map((page) => ({
      ...page,
      items: page.items.map(type === Building ? placeCards.processBuilding : placeCards.processWorkspace),
    }))
