import { observable, runInAction } from 'mobx'
import { configurationClient } from './configuration-client'
import type { ReservationConfiguration } from './reservation-configuration'

const configuration = observable.box<ReservationConfiguration | undefined>(undefined, { deep: false })

/** What the organisation has settled about bookings. `browseReservationUIService` has it too, with everything else. */
export const reservationSettings = {
  /** Never rejects: without an answer the configuration from before stays, if there was one. */
  async refreshReservationConfiguration(): Promise<ReservationConfiguration | undefined> {
    try {
      const latest = await configurationClient.getConfigurations()
      runInAction(() => configuration.set(latest))
    } catch {
      // Whoever reads it takes what is missing as off.
    }
    return configuration.get()
  },

  /** Nothing before the first refresh. */
  getReservationConfiguration: (): ReservationConfiguration | undefined => configuration.get(),
}
