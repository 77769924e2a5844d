import { type CalendarDate, getLocalTimeZone, today } from '@internationalized/date'
import type { Resource } from '~/data/reservations/places/resource'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { allLocationsId } from '~/parts/locations/arrange-networks'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { type Criteria, criteriaHelper, type Filters } from '~/platform/requests/criteria'
import { sessionService } from '~/platform/session/session-service'
import { readDay } from '~/platform/time/read-day'
import type { EventType } from './event-types'

/** All reservations of a location, with those of all below it. "All locations" is the current one. */
export const findInLocation = (id: string): Filters => ({
  locationid: id === allLocationsId ? String(sessionService.getUserSession().currentNetworkId) : id,
  includesublocations: true,
})

const { Building, Zone } = ReservationEnums.ResourceType

/** Those of one place, or of all that lies in it. */
export function findAtPlace({ id, type }: Pick<Resource, 'id' | 'type'>): Filters {
  if (type === Building) return findInLocation(id)
  if (type === 'Floor') return { floorid: id }
  return type === Zone ? { zoneid: id } : { resourceids: id }
}

/** In the words of the server, with what people have chosen above the list. */
export function toEventCriteria(
  { getAllQuery, filters = [], ...criteria }: ListCriteria,
  { status, hasDays, beginsToday }: EventType,
  where: Filters,
): Criteria {
  const { from, until, ...chosen } = Object.fromEntries(filters.map(({ key, value }) => [key, value]))
  const first = readDay(from) ?? (beginsToday ? today(getLocalTimeZone()) : undefined)
  return criteriaHelper.withFilters(criteria, {
    ...where,
    ...chosen,
    ...(status && { status }),
    ...(hasDays && { startat: writeStart(first), endat: writeStart(readDay(until)?.add({ days: 1 })) }),
    // Only rows show pictures.
    includesourceobject: getAllQuery ? undefined : true,
  })
}

const writeStart = (day: CalendarDate | undefined) => day?.toDate(getLocalTimeZone()).toISOString()
