import type { CalendarDateTime } from '@internationalized/date'
import { observable } from 'mobx'
import type { Recurrence } from '~/data/reservations/recurrence'
import type { ReservableResource, ReservableResourceSuggestion } from '~/data/reservations/reservable-resource'
import type { Reservation } from '~/data/reservations/reservation'
import { nextHalfHour, reservationFiltersHelper } from '~/data/reservations/reservation-filters-helper'
import type { ReservationRequest } from '~/data/reservations/reservation-request'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { resourceClient } from '~/data/reservations/resource-client'
import type { WorkspaceFilters } from '~/data/reservations/workspace-filters'
import type { ResourceCheckpoints } from '~/parts/checkpoints/on-demand/offered-rules'
import type { BookingAttendee } from '~/parts/reservations/attendees/booking-attendee'
import { type BuildingEntry, mapBuilding } from '~/parts/reservations/buildings/building-list'
import type { ReservationRange } from '~/parts/reservations/date-range/reservation-range'
import { change } from '~/platform/records'
import { routerService } from '~/platform/router/router'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'

export type BookingStore = ReturnType<typeof createBookingStore>

/** What somebody wants to book: where, when, with whom. All of it stays when a booking fails. */
export function createBookingStore() {
  const defaults = reservationFiltersHelper.getDefaultWorkspaceFilters()
  const minutes = Number(defaults.duration) || 60
  const range = observable<ReservationRange>({
    startDate: defaults.startDate,
    endDate: defaults.startDate.add({ minutes }),
    timeZone: null,
  })
  const wish = observable(
    {
      building: null as BuildingEntry | null,
      /** Until the building is known in which people book as a rule. */
      isOpening: true,
      filters: defaults,
      keywords: '',
      recurrence: null as Recurrence | null,
      attendees: [] as BookingAttendee[],
      place: null as ReservableResource | null,
      /** What is booked along with it. */
      services: [] as ResourceCheckpoints[],
      /** What is free next, when nothing is at that time. */
      nextFree: null as ReservableResourceSuggestion | null,
      isBooking: false,

      /** All that the search for places goes by. */
      get search(): WorkspaceFilters {
        const { startDate, endDate, timeZone } = range
        return {
          ...this.filters,
          location: this.building,
          startDate: startDate ?? defaults.startDate,
          endDate,
          timeZone,
          recurrence: this.recurrence,
        }
      },
    },
    undefined,
    { deep: false },
  )

  /** Keeps the length, which is measured on the clock. */
  function moveTo(startDate: CalendarDateTime): void {
    const length = lengthOf(range)
    change(range, { startDate, endDate: startDate.add({ minutes: length }) })
  }

  function chooseBuilding(building: BuildingEntry | null): void {
    const timeZone = building?.timeZone ?? null
    const isUntouched = range.startDate?.compare(nextHalfHour(range.timeZone ?? undefined)) === 0
    change(range, { timeZone })
    // Who hasn't chosen a time means from now on, wherever that is.
    if (isUntouched) moveTo(nextHalfHour(timeZone ?? undefined))
    change(wish, { building, place: null, filters: { ...wish.filters, floor: null, floorSource: null, zones: [] } })
  }

  return {
    wish,
    range,
    defaults,
    moveTo,
    chooseBuilding,

    /** Begins with what the address says, or where the person works. */
    async open(): Promise<void> {
      const [id, start, length] = [
        routerService.getParameter('buildingid'),
        routerService.getParameter('start'),
        Number(routerService.getParameter('duration')),
      ]
      const [building] = await Promise.all([
        findBuilding(id).catch(() => undefined),
        browseReservationUIService.refreshReservationConfiguration(),
      ])
      if (building) chooseBuilding(mapBuilding(building))
      if (length > 0 && range.startDate) change(range, { endDate: range.startDate.add({ minutes: length }) })
      if (Date.parse(start) > Date.now()) moveTo(toWallClock(start, range.timeZone ?? undefined))
      change(wish, { isOpening: false })
    },

    /** Keeps the address up to date, so that it can be sent to a colleague. */
    writeAddress(): void {
      const { getFilterDifference, updateFilterQueryString } = reservationFiltersHelper
      const { startDate, timeZone, location } = wish.search
      const changed = getFilterDifference(wish.filters, defaults)
      updateFilterQueryString({ ...changed, location, startDate, timeZone, duration: lengthOf(range) })
    },

    /** Answers nothing when it fails: people have been told why. */
    async book(): Promise<Reservation | null | undefined> {
      if (!wish.place || wish.isBooking) return undefined
      change(wish, { isBooking: true })
      try {
        const reservation = await browseReservationUIService.createReservation(writeRequest(wish.place, wish, range))
        change(wish, { place: null, attendees: [], services: [] })
        return reservation
      } catch {
        return undefined
      } finally {
        change(wish, { isBooking: false })
      }
    },
  }
}

async function findBuilding(id: string) {
  if (id) return resourceClient.getResource(id)
  return (await browseReservationUIService.getMyHomeBuilding())?.building
}

/** In minutes, by the clock. */
const lengthOf = ({ startDate, endDate }: ReservationRange): number =>
  startDate && endDate ? (endDate.toDate('UTC').getTime() - startDate.toDate('UTC').getTime()) / 60_000 : 60

function writeRequest(
  { id }: ReservableResource,
  {
    attendees,
    recurrence,
    services,
  }: { attendees: BookingAttendee[]; recurrence: Recurrence | null; services: ResourceCheckpoints[] },
  { startDate, endDate, timeZone }: ReservationRange,
): ReservationRequest {
  const instant = (time: CalendarDateTime | null | undefined) =>
    time ? toInstant(time, timeZone ?? undefined).toISOString() : undefined
  return {
    resources: [{ id }],
    selectedOnDemandReservationRuleIds: services
      .filter(({ resourceId }) => resourceId === id)
      .flatMap(({ checkpointRuleIds }) => checkpointRuleIds),
    startAt: instant(startDate),
    endAt: instant(endDate),
    ...(timeZone && { startTimeZone: timeZone, endTimeZone: timeZone }),
    ...(recurrence && { recurrence }),
    attendees: attendees.map((attendee) => ({
      displayName: attendee.name,
      email: attendee.email,
      attendanceType: attendee.attendanceType,
      ...(attendee.user && { id: attendee.id, userId: attendee.id }),
    })),
  }
}
