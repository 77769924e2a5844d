import { bookingDurations } from './booking-durations'
import { bookingSwitches } from './booking-switches'
import { bookingTimes } from './booking-times'
import { getCheckpointTypeIcon } from './checkpoint-icon'
import { getConferencingList } from './conferencing-list'
import { eventActions } from './event-actions'
import { eventCheckpoints } from './event-checkpoints'
import { getEventStatus } from './event-labels'
import { eventPlaces } from './event-places'
import { eventQuestions } from './event-questions'
import { getAvailableFloorCount, getMyHomeBuilding } from './home-building'
import { officeHourLabels } from './office-hours'
import { getCurrentEventAttendees } from './people-there'
import { placeAvailability } from './place-availability'
import { placesAvailability } from './places-availability'
import { convertWeekIndex, getRecurrenceLabel } from './recurrence-label'
import { reservationEvents } from './reservation-events'
import { reservationHistory } from './reservation-history'
import { reservationSettings } from './reservation-settings'
import { resourceRules } from './resource-rules'
import { getConstraintErrorLabel } from './rule-labels'
import { getResourceWithSupportedActions } from './suggested-place'
import { supportedActions } from './supported-actions'
import { timeLabels } from './time-labels'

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
