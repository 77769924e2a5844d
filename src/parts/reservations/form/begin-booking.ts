import type { CalendarDateTime } from '@internationalized/date'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { nextHalfHour, reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import type { BookingOptions, BookingOrganizer, BookingSubject } from '~/data/reservations/dialogs/drawer-options'
import type { Resource } from '~/data/reservations/places/resource'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import type { BookingAttendee } from '~/parts/reservations/attendees/booking-attendee'
import { wholeDays } from '~/parts/reservations/date-range/reservation-range'
import { DTOType } from '~/platform/enums/dto-type'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { timeZoneHelper, toWallClock } from '~/platform/time/time-zone-helper'
import type { BookingTime } from './time/booking-time'
import { asOrganizingAttendee, ensureInPersonAttendeesAreAssignedResource, readAttendee } from './booking-people'

const { AttendanceType, Duration, ResourceType } = ReservationEnums

/** What the form holds when it opens. */
export interface BookingStart {
  /** The booking that changes; none for a new one. */
  event: ReservationEvent | null
  isBuildingPass: boolean
  places: ReservableResource[]
  time: BookingTime
  title: string
  purpose: string
  organizer: BookingOrganizer | null
  attendees: BookingAttendee[]
}

export function beginBooking(item: ReservationEvent | BookingSubject | null, options: BookingOptions): BookingStart {
  if (item && isEvent(item)) return readEvent(item)

  const place = item && 'id' in item ? asPlace(item) : undefined
  const isBuildingPass = options.isBuildingPass || place?.type === ResourceType.Building
  const organizer = item && 'organizer' in item ? item.organizer : findMe()
  const places = place ? [place] : []
  return {
    event: null,
    isBuildingPass,
    places,
    time: chooseTime(options, isBuildingPass),
    title: '',
    purpose: '',
    organizer,
    attendees: organizer ? ensureInPersonAttendeesAreAssignedResource([asOrganizingAttendee(organizer)], places) : [],
  }
}

const isEvent = (item: ReservationEvent | BookingSubject): item is ReservationEvent =>
  '_dtoType' in item && item._dtoType === DTOType.Reservation.Event

function findMe(): BookingOrganizer | null {
  const me = userPreferenceHelper.getCurrentUser()
  return me ? { id: me.id, name: me.name, email: me.email, attendanceType: AttendanceType.InPerson } : null
}

/** A place as its opener knows it. Its rules and how it stands follow with the first check. */
export const asPlace = (place: Partial<ReservableResource | Resource> & { id: string; name: string }) =>
  ({
    type: '',
    facilities: [],
    events: [],
    constraintValidationResult: null,
    ...place,
    _dtoType: DTOType.Reservation.ReservableResource,
  }) satisfies ReservableResource

function readEvent(event: ReservationEvent): BookingStart {
  const { resources, resource, organizer, attendees, startTimeZone, startAt, endAt, isAllDay = false } = event
  const places = resources.flatMap((booked) => booked.resource ?? [])
  const timeZone = startTimeZone || resource?.currentTimeZone || timeZoneHelper.getCurrentTimeZone().value
  const [startDate, endDate] = [toWallClock(startAt, timeZone), toWallClock(endAt, timeZone)]
  const email = organizer?.user && 'email' in organizer.user ? organizer.user.email : undefined
  const whoBooked = organizer && { id: organizer.id, name: organizer.name, email }
  return {
    event,
    isBuildingPass: resource?.type === ResourceType.Building,
    places: (places.length > 0 ? places : resource ? [resource] : []).map(asPlace),
    time: {
      startDate,
      endDate,
      timeZone,
      duration: isAllDay ? Duration.AllDay : minutesBetween(startDate, endDate),
      isAllDay,
      isOfficeHour: false,
      recurrence: event.recurrence ?? null,
    },
    title: event.title,
    purpose: event.purpose ?? '',
    organizer: whoBooked,
    // A pass may list nobody, but somebody has to come.
    attendees: attendees.length === 0 && whoBooked ? [asOrganizingAttendee(whoBooked)] : attendees.map(readAttendee),
  }
}

/** By the clock. */
export const minutesBetween = (start: CalendarDateTime, end: CalendarDateTime): number =>
  Math.round((end.toDate('UTC').getTime() - start.toDate('UTC').getTime()) / 60_000)

/** What the opener asked for; otherwise from the next half hour on, for as long as people usually book. */
export function chooseTime(options: BookingOptions, isBuildingPass = false): BookingTime {
  const defaults = reservationFiltersHelper.getDefaultWorkspaceFilters()
  const timeZone = options.timeZone || timeZoneHelper.getCurrentTimeZone().value
  const startDate = (options.startDate ?? nextHalfHour(timeZone)).set({ second: 0, millisecond: 0 })
  const duration =
    options.duration ?? (options.endDate ? minutesBetween(startDate, options.endDate) : defaults.duration)
  const isAllDay = isBuildingPass || options.isAllDay === true || duration === Duration.AllDay
  const isOfficeHour = !isAllDay && (options.isOfficeHour === true || duration === Duration.OfficeHours)
  const minutes = Number(duration) || 30
  const endDate = options.endDate && options.endDate.compare(startDate) > 0 ? options.endDate : undefined
  return {
    ...(isAllDay
      ? wholeDays(startDate, endDate ?? startDate)
      : { startDate, endDate: endDate ?? startDate.add({ minutes }) }),
    timeZone,
    duration: isAllDay ? Duration.AllDay : isOfficeHour ? Duration.OfficeHours : minutes,
    isAllDay,
    isOfficeHour,
    recurrence: null,
  }
}
