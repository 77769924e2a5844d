import { parseDate, parseTime, toCalendarDateTime } from '@internationalized/date'
import { mapsLocationListHelper } from '~/data/locations/location-list'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import type { ReservableQuery } from '~/data/reservations/availability/availability-query'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import {
  type RecentWorkspace,
  reservationPlacesHelper,
} from '~/data/reservations/availability/reservation-places-helper'
import { MapEnums } from '~/platform/enums/map-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import type { Task } from '~/platform/requests/task'
import { isWebAddress } from '~/platform/texts/addresses'
import { writeEventTimes } from './event-times'
import type { WrittenEvent, WrittenLocation } from './written-post'

const { Room, Space, Poi } = ReservationEnums.ResourceType
/** What an event can book. */
const bookableTypes: readonly string[] = [Room, Space, Poi]

/** Buildings, floors and whatever else people know by name. Nobody books them. */
export const findEventLocations = (keywords: string): Task<{ id: string; name: string }[]> =>
  mapsLocationListHelper
    .getLocations(
      { id: MapEnums.LocationTreeNode.AllLocations },
      criteriaHelper.withFilters(
        { maxResults: 20, sortBy: 'name', keywords },
        { traversesubnetworks: true, flatten: true },
      ),
    )
    .map(({ items }) => items.map(({ id, name }) => ({ id, name })))

type Asked = Pick<
  ReservableQuery,
  'limit' | 'keyword' | 'resourceIds' | 'startAt' | 'endAt' | 'isAllDayEvent' | 'excludeEventId'
>

/** What can be booked, with how it stands at the time. What is taken is there too. */
export const findReservableSpaces = (asked: Asked): Task<ReservableResource[]> =>
  availabilityClient
    .getReservableResourcesPost({
      limit: 10,
      sortBy: 'name',
      types: [...bookableTypes],
      reservableStatus: ['available', 'checkin', 'unavailable', 'pendingapproval'],
      includeSourceObject: true,
      ...asked,
    })
    .map(({ items }) => items)

/** Rooms and desks that the person has booked lately and that are free then, the latest first. */
export function findRecentWorkspaces(event: WrittenEvent): Task<RecentWorkspace[]> | [] {
  const { allDay, startDate, startTime, endDate, endTime, timeZone } = event
  if (allDay || !startDate || !startTime || !endDate || !endTime) return []
  const clockAt = (day: string, time: string) => toCalendarDateTime(parseDate(day), parseTime(time))
  const filters = {
    ...reservationFiltersHelper.getDefaultWorkspaceFilters(),
    status: 'available',
    startDate: clockAt(startDate, startTime),
    endDate: clockAt(endDate, endTime),
    timeZone,
  }
  return reservationPlacesHelper
    .getRecentWorkspaces(filters)
    .map(({ hasHistory, workspaces }) => (hasHistory ? workspaces.slice(0, 3) : []))
}

/** For a search of rooms: when the event is, without its own booking. Nothing while it has no time. */
export function getTimeOfRooms(event: WrittenEvent): Asked | undefined {
  const { allDay: isAllDayEvent, startDate, endDate, bookingId } = event
  if (!startDate || !endDate) return undefined
  const { startAt, endAt } = isAllDayEvent
    ? { startAt: dayOnDevice(startDate), endAt: dayOnDevice(endDate) }
    : writeEventTimes(event)
  return startAt && endAt && startAt <= endAt
    ? { startAt, endAt, isAllDayEvent, ...(bookingId && { excludeEventId: bookingId }) }
    : undefined
}

const dayOnDevice = (day: string) => {
  const { year, month, day: date } = parseDate(day)
  return new Date(year, month - 1, date).toISOString()
}

export const isFree = ({ reservableStatus }: Pick<ReservableResource, 'reservableStatus'>): boolean =>
  reservableStatus === ReservationEnums.ResourceStatus.Available

/** Whether somebody else can have it meanwhile. */
export const isBookable = ({ type = '' }: Pick<WrittenLocation, 'type'>): boolean => bookableTypes.includes(type)

/** Whether people can dial in there. */
export const isConferenceValid = ({ providerType, url }: NonNullable<WrittenEvent['conference']>): boolean =>
  Boolean(providerType) || isWebAddress(url)
