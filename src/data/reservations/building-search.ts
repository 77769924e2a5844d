import type { CalendarDateTime } from '@internationalized/date'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import type { NextPageList } from '~/platform/requests/next-page-list'
import { allTasks, createTask, type Task } from '~/platform/requests/task'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import { availabilityClient } from './availability-client'
import { bookingTimes } from './booking-times'
import { getMyHomeBuilding } from './home-building'
import { placeCards, type PlaceCard } from './place-cards'
import type { ReservableResource } from './reservable-resource'

/** For which days somebody wants a pass, and where. */
export interface BuildingFilters {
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
  const isBeginning = !page.page && !filters.keywords
  const home = isBeginning ? getMyHomeLocation(criteria) : createTask<undefined>((work) => work.resolve(undefined))
  return allTasks([availabilityClient.getReservableResources(criteria), home]).map(([found, first]) => {
    const others = found.items.filter(({ id }) => id !== first?.id).map(placeCards.processBuilding)
    return { ...found, items: first ? [first, ...others] : others }
  })
}

/** The building where the signed-in person works, if these criteria find it. Never rejects. */
export function getMyHomeLocation(criteria: Criteria): Task<FoundBuilding | undefined> {
  return createTask(({ resolve }) => {
    const finding = findHome(criteria)
    finding.then(resolve, () => resolve(undefined))
  })
}

async function findHome(criteria: Criteria): Promise<FoundBuilding | undefined> {
  const building = (await getMyHomeBuilding())?.building
  if (!building) return undefined
  const { items } = await availabilityClient.getReservableResources(
    criteriaHelper.withFilters(criteria, { resourceids: building.id }),
  )
  return items[0] && placeCards.processBuilding(items[0])
}

function toCriteria(filters: BuildingFilters, page: Criteria): Criteria {
  const { location, duration, keywords, isAllDay, excludeEventId, excludeReservationId } = filters
  const timeZone = filters.timeZone ?? undefined
  const start = filters.startDate ?? (duration ? toWallClock(Date.now(), timeZone) : undefined)
  const end = start && duration ? bookingTimes.getBuildingDurationEndDate(start, duration) : filters.endDate
  return criteriaHelper.withFilters(keywords ? { ...page, keywords } : page, {
    types: 'building',
    includesourceobject: true,
    reservablestatus: 'available,unavailable,checkin',
    locationid: location?.id === 'all' ? undefined : location?.id,
    startat: start && toInstant(start, timeZone),
    endat: end && toInstant(end, timeZone),
    isalldayevent: isAllDay || undefined,
    timezone: isAllDay ? timeZone : undefined,
    excludeeventid: excludeEventId,
    excludereservationid: excludeReservationId,
  })
}
