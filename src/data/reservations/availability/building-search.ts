import type { CalendarDateTime } from '@internationalized/date'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import type { NextPageList } from '~/platform/requests/next-page-list'
import { allTasks, createTask, type Task } from '~/platform/requests/task'
import { timeZoneHelper, toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import { placeCards, type PlaceCard } from '../places/place-cards'
import { bookingTimes } from '../times/booking-times'
import { availabilityClient } from './availability-client'
import type { ReservableResource } from './reservable-resource'

/** For which days somebody wants a pass, and where. */
interface BuildingFilters {
  /** Only buildings there; "all" is no limit. */
  location?: { id: string } | null
  /** What the clocks show in `timeZone`; now, when a length is given without one. */
  startDate?: CalendarDateTime | null
  /** Needed only without a length. */
  endDate?: CalendarDateTime | null
  /** See `PassLength`. */
  duration?: string | number | null
  timeZone?: string | null
  isAllDay?: boolean
  keywords?: string | null
  /** The pass that is being changed doesn't count. */
  excludeEventId?: string | null
  excludeReservationId?: string | null
}

export type FoundBuilding = ReservableResource & PlaceCard

/**
 * A page of the buildings that can be booked, each with how it stands in those days. The one where the signed-in person
 * works leads the first page, as long as it passes the same filters and nobody searches by name.
 */
export function searchBuildings(
  filters: BuildingFilters,
  page: Pick<Criteria, 'page' | 'limit'> = {},
): Task<NextPageList<FoundBuilding>> {
  const criteria = toCriteria(filters, page)
  const list = availabilityClient.getReservableResources(criteria)
  if (filters.keywords) return list.map((found) => ({ ...found, items: found.items.map(placeCards.processBuilding) }))

  const home = page.page ? createTask<undefined>(({ resolve }) => resolve(undefined)) : getMyHomeLocation(criteria)
  return allTasks([list, home]).map(([found, first]) => {
    // On later pages it has been there already.
    const leader = page.page ? homeId() : first?.id
    const others = found.items.filter(({ id }) => id !== leader).map(placeCards.processBuilding)
    return { ...found, items: first ? [first, ...others] : others }
  })
}

/** The building where the signed-in person works, if these criteria find it. Never rejects. */
export function getMyHomeLocation(criteria: Criteria): Task<FoundBuilding | undefined> {
  const id = homeId()
  return createTask(({ resolve }) => {
    if (!id) return resolve(undefined)
    // Elsewhere than in a building, people find none: the criteria ask for buildings.
    const search = availabilityClient.getReservableResources(criteriaHelper.withFilters(criteria, { resourceids: id }))
    search.then(
      ({ items: [home] }) => resolve(home && placeCards.processBuilding(home)),
      () => resolve(undefined),
    )
    return search.cancel
  })
}

const homeId = () => userPreferenceHelper.getCurrentUser()?.homeNetworkId

function toCriteria(filters: BuildingFilters, page: Criteria): Criteria {
  const { location, duration, keywords, isAllDay, excludeEventId, excludeReservationId } = filters
  const timeZone = filters.timeZone ?? undefined
  const start = filters.startDate ?? (duration ? toWallClock(Date.now(), timeZone) : undefined)
  const end = start && duration ? bookingTimes.getBuildingDurationEndDate(start, duration) : filters.endDate
  // Today’s pass can still be had in the afternoon.
  const isWholeDays = Boolean(isAllDay || duration)
  return criteriaHelper.withFilters(keywords ? { ...page, keywords } : page, {
    types: 'building',
    includesourceobject: true,
    reservablestatus: 'available,unavailable,checkin',
    locationid: location?.id === 'all' ? undefined : location?.id,
    startat: start && toInstant(start, timeZone),
    endat: end && toInstant(end, timeZone),
    isalldayevent: isWholeDays || undefined,
    timezone: isWholeDays ? (timeZone ?? timeZoneHelper.getCurrentTimeZone().value) : undefined,
    excludeeventid: excludeEventId,
    excludereservationid: excludeReservationId,
  })
}
