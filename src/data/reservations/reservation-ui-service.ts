import { observable, runInAction } from 'mobx'
import type { ReservationConfiguration } from './reservation'
import { reservationApiService } from './reservation-service'

const configuration = observable.box<ReservationConfiguration | undefined>(undefined, { deep: false })

/** What all screens that book, show or change reservations share. */
export const browseReservationUIService = {
  /** Never rejects: without an answer the configuration from before stays, if there was one. */
  async refreshReservationConfiguration(): Promise<ReservationConfiguration | undefined> {
    try {
      const latest = await reservationApiService.getConfigurations()
      runInAction(() => configuration.set(latest))
    } catch {
      // Whoever reads it takes what is missing as off.
    }
    return configuration.get()
  },

  /** Nothing before the first refresh. */
  getReservationConfiguration: (): ReservationConfiguration | undefined => configuration.get(),
}
