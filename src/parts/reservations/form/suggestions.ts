/*
 * Decides whether a form may offer other times or other places, and asks the server for them. The
 * two `maySuggest…` checks look only at what they are given, and the requests don't repeat them,
 * so a caller has to check first. Times come before places: for a taken place, `maySuggestPlaces`
 * needs to know whether other times were found. Wall-clock times become instants on the way out,
 * and suggested times are turned back into the booking's zone.
 */
import type { CalendarDateTime } from '@internationalized/date'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import type { Task } from '~/platform/requests/task'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import type { BookingTime } from './time/booking-time'
import { minutesBetween } from './begin-booking'

const { ConstraintRule, ResourceStatus, ResourceType } = ReservationEnums

/** Another time at which all chosen places are free, by the clocks of the booking's zone. */
export interface TimeSuggestion {
  label: string
  startDate: CalendarDateTime
  endDate: CalendarDateTime
}

/** Rules about when and how long: another time of the same length would break them too. */
const timeRules: string[] = [
  ConstraintRule.MinAdvanceBooking,
  ConstraintRule.MaxAdvanceBooking,
  ConstraintRule.MinReservationDuration,
  ConstraintRule.MaxReservationDuration,
  ConstraintRule.MinDurationBetweenReservations,
  ConstraintRule.RestrictedTimes,
]

/**
 * Gives the first place that breaks such a rule, not a boolean, so callers go by whether there is
 * one. A place without a validation result counts as breaking none.
 */
export const hasInvalidTimeSuggestionConstraints = (places: readonly ReservableResource[]) =>
  places.find(({ constraintValidationResult }) =>
    constraintValidationResult?.errors.some(({ reservationRule }) => timeRules.includes(reservationRule?.type ?? '')),
  )

/**
 * In minutes, so twelve hours.
 */
const longest = 720

/**
 * From 09:00 to 21:00 is 720 minutes and still passes, one minute more doesn't. An end at or
 * before the start fails as well.
 */
const hasPlainLength = ({ isAllDay, isOfficeHour, startDate, endDate }: BookingTime) => {
  const minutes = minutesBetween(startDate, endDate)
  return !isAllDay && !isOfficeHour && minutes > 0 && minutes <= longest
}

/**
 * Doesn't ask whether the places are taken: that is for the caller to know.
 */
export const maySuggestTimes = (places: readonly ReservableResource[], time: BookingTime): boolean =>
  places.length > 0 &&
  places.length <= 3 &&
  !time.recurrence &&
  hasPlainLength(time) &&
  places.every(({ type }) => type !== ResourceType.Poi) &&
  !hasInvalidTimeSuggestionConstraints(places)

/** Three at most. The time that is chosen already isn't among them. */
export function getTimeSuggestionOptions(
  places: readonly ReservableResource[],
  { startDate, endDate, timeZone }: BookingTime,
): Task<TimeSuggestion[]> {
  // Serves twice: as the start that is sent, and to drop that same start from the answer.
  // Comparing milliseconds finds it however the server writes the instant.
  const start = toInstant(startDate, timeZone)
  // Asks for four to show three: if the chosen start is among them, three are still left, and if
  // it isn't, the fourth is cut off.
  return availabilityClient
    .getReservableTimeSuggestionsPost({
      excludeEventIds: null,
      excludeReservationIds: null,
      startAt: start.toISOString(),
      durationInMinutes: String(minutesBetween(startDate, endDate)),
      timezone: timeZone,
      resourceIds: places.map(({ id }) => id),
      limit: 4,
    })
    .map(({ items }) =>
      items
        .filter(({ startAt }) => Date.parse(startAt) !== start.getTime())
        .slice(0, 3)
        .map(({ startAt, endAt }) => ({
          label: browseReservationUIService.getTimeLabel(startAt, endAt, timeZone),
          startDate: toWallClock(startAt, timeZone),
          endDate: toWallClock(endAt, timeZone),
        })),
    )
}

/** Without a place, or where the only one is taken and no other time helps. */
export const maySuggestPlaces = (
  [place, another]: readonly ReservableResource[],
  time: BookingTime,
  hasOtherTimes: boolean,
): boolean =>
  !another &&
  hasPlainLength(time) &&
  (!place ||
    (place.type !== ResourceType.Poi && place.reservableStatus === ResourceStatus.Unavailable && !hasOtherTimes))

/** Free places: in the same building where one was chosen, otherwise anywhere. */
export const getResourceSuggestions = (
  place: ReservableResource | undefined,
  { startDate, endDate, timeZone }: BookingTime,
): Task<ReservableResource[]> =>
  availabilityClient
    .getReservableResourceSuggestions(
      criteriaHelper.withFilters(
        { limit: 4 },
        {
          timeZone,
          startAt: toInstant(startDate, timeZone),
          workspaceReservationDurationInMinutes: minutesBetween(startDate, endDate),
          buildingId: place?.networkId,
          excludeResourceIds: place?.id,
        },
      ),
    )
    .map(({ items }) => items)
