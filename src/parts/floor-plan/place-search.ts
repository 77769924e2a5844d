import { availabilityClient } from '~/data/reservations/availability/availability-client'
import type { PersonThere } from '~/data/reservations/people/people-there'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { ReservableFilter } from '~/data/reservations/availability/reservable-search'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { serviceUtils } from '~/platform/requests/service-utils'
import { listFacts } from '~/platform/texts/phrases'

/** A place with how it stands at the time that was searched. */
export interface ReservablePlace extends ReservableResource {
  /** "Harbour House, Floor 2" */
  location: string
}

/** Somebody who has booked a place. People without an account go by their name. */
export interface BookedPerson extends PersonThere {
  id: string
  resourceId: string
}

/** The filters of the last search, by name. */
export type SearchLookup = ReadonlyMap<string, ReservableFilter['value']>

export const toLookup = (filters: readonly ReservableFilter[]): SearchLookup =>
  new Map(filters.map(({ key, value }) => [key, value]))

/** The rooms and desks of a floor. How they stand at that time narrows the search only when people have asked for it. */
export async function getReservableResource(
  filters: readonly ReservableFilter[],
  floorId: string,
): Promise<ReservablePlace[]> {
  const { floorid: _, ...search } = Object.fromEntries(filters.map((filter) => [filter.key, filter]))
  const query = reservationFiltersHelper.convertGetReservablesCriteriaToPostCritertia({
    limit: 1000,
    filters: Object.values({
      reservablestatus: { key: 'reservablestatus', value: 'available,unavailable,checkin' },
      ...search,
      includesourceobject: { key: 'includesourceobject', value: 'false' },
      floorids: { key: 'floorids', value: floorId },
    }),
  })
  const { items } = await serviceUtils.getAllItemsCursor(availabilityClient.getReservableResourcesPost, query)
  return items.map((place) => ({
    ...place,
    location: listFacts([place.networkName, place.floorName]),
  }))
}

/** Who has booked the place at the time that was searched, at that moment and not by the device's clock. */
export function getAttendeesToDisplay(place: ReservableResource, search: SearchLookup): BookedPerson[] {
  const [from, to] = [search.get('startat'), search.get('endat')]
  const start = from instanceof Date ? from : null
  const minutes = start && to instanceof Date ? Math.ceil((to.getTime() - start.getTime()) / 60_000) : 0
  const isAllDay = search.get('IsAllDayEvent') === true
  return browseReservationUIService
    .getCurrentEventAttendees(place, start, minutes, isAllDay)
    .map((person) => ({ ...person, id: person.id || person.name, resourceId: place.id }))
}

/** Those who will sit there. */
export const isInPerson = ({ attendanceType }: BookedPerson): boolean =>
  attendanceType === ReservationEnums.AttendanceType.InPerson
