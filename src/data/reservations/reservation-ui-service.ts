import { bookingSwitches } from './booking-switches'
import { eventActions } from './event-actions'
import { eventCheckpoints } from './event-checkpoints'
import { getEventStatus } from './event-labels'
import { getMyHomeBuilding } from './home-building'
import { reservationEvents } from './reservation-events'
import { reservationSettings } from './reservation-settings'
import { getRecurrenceLabel } from './recurrence-label'
import { resourceRules } from './resource-rules'
import { getConstraintErrorLabel } from './rule-labels'
import { supportedActions } from './supported-actions'

/** What all screens that book, show or change reservations share. */
export const browseReservationUIService = {
  ...reservationSettings,
  ...reservationEvents,
  ...bookingSwitches,
  ...eventActions,
  ...eventCheckpoints,
  ...supportedActions,
  ...resourceRules,
  getEventStatus,
  getConstraintErrorLabel,
  getRecurrenceLabel,
  getMyHomeBuilding,
}
