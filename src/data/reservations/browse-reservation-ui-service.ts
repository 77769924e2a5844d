import { getAvailableFloorCount, getMyHomeBuilding } from './availability/home-building'
import { placeAvailability } from './availability/place-availability'
import { placesAvailability } from './availability/several-places-availability'
import { getResourceWithSupportedActions } from './availability/suggested-place'
import { getConferencingList } from './bookings/conferencing-list'
import { eventActions } from './bookings/event-actions'
import { eventCheckpoints } from './bookings/event-checkpoints'
import { getEventStatus } from './bookings/event-labels'
import { eventPlaces } from './bookings/event-places'
import { reservationEvents } from './bookings/reservation-events'
import { reservationHistory } from './bookings/reservation-history'
import { supportedActions } from './bookings/supported-actions'
import { eventQuestions } from './dialogs/event-questions'
import { getCurrentEventAttendees } from './people/people-there'
import { getCheckpointTypeIcon } from './rules/checkpoint-icon'
import { resourceRules } from './rules/resource-rules'
import { getConstraintErrorLabel } from './rules/rule-labels'
import { bookingSwitches } from './settings/booking-switches'
import { reservationSettings } from './settings/reservation-settings'
import { bookingDurations } from './times/booking-durations'
import { bookingTimes } from './times/booking-times'
import { officeHourLabels } from './times/office-hours'
import { convertWeekIndex, getRecurrenceLabel } from './times/recurrence-label'
import { timeLabels } from './times/time-labels'

/** What all screens that book, show or change reservations share. */
export const browseReservationUIService = {
  ...reservationSettings,
  ...reservationEvents,
  ...bookingSwitches,
  ...eventActions,
  ...eventCheckpoints,
  ...eventPlaces,
  ...eventQuestions,
  ...placeAvailability,
  ...placesAvailability,
  ...supportedActions,
  ...resourceRules,
  ...reservationHistory,
  ...bookingTimes,
  ...bookingDurations,
  ...officeHourLabels,
  ...timeLabels,
  getEventStatus,
  getConstraintErrorLabel,
  getRecurrenceLabel,
  convertWeekIndex,
  getCheckpointTypeIcon,
  getConferencingList,
  getMyHomeBuilding,
  getAvailableFloorCount,
  getCurrentEventAttendees,
  getResourceWithSupportedActions,
}
