import { observable, runInAction } from 'mobx'
import { bookingSwitches } from './booking-switches'
import { eventActions } from './event-actions'
import { eventCheckpoints } from './event-checkpoints'
import { getEventStatus } from './event-labels'
import { getMyHomeBuilding } from './home-building'
import type { ReservationConfiguration } from './reservation-configuration'
import { reservationEvents } from './reservation-events'
import { reservationClient } from './reservation-client'
import { getRecurrenceLabel } from './recurrence-label'
import { resourceRules } from './resource-rules'
import { getConstraintErrorLabel } from './rule-labels'
import { supportedActions } from './supported-actions'

const configuration = observable.box<ReservationConfiguration | undefined>(undefined, { deep: false })

/** What all screens that book, show or change reservations share. */
export const browseReservationUIService = {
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

  /** Never rejects: without an answer the configuration from before stays, if there was one. */
  async refreshReservationConfiguration(): Promise<ReservationConfiguration | undefined> {
    try {
      const latest = await reservationClient.getConfigurations()
      runInAction(() => configuration.set(latest))
    } catch {
      // Whoever reads it takes what is missing as off.
    }
    return configuration.get()
  },

  /** Nothing before the first refresh. */
  getReservationConfiguration: (): ReservationConfiguration | undefined => configuration.get(),
}
