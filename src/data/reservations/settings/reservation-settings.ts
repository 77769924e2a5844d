import { observable, runInAction } from 'mobx'
import { askAgain } from '~/platform/session/ask-again'
import { configurationClient } from './configuration-client'
import type { ReservationConfiguration } from './reservation-configuration'

const configuration = observable.box<ReservationConfiguration | undefined>(undefined, { deep: false })

const take = (latest: ReservationConfiguration) => runInAction(() => configuration.set(latest))

/** What the organisation has settled about bookings. `browseReservationUIService` has it too, with everything else. */
export const reservationSettings = {
  /** Never rejects: without an answer the configuration from before stays, if there was one. */
  async refreshReservationConfiguration(): Promise<ReservationConfiguration | undefined> {
    const { getConfigurations } = configurationClient
    try {
      take(await getConfigurations())
    } catch (failure) {
      // Whoever reads it takes what is missing as off, but not for longer than the line is bad.
      askAgain(failure, getConfigurations).then(take, () => {})
    }
    return configuration.get()
  },

  /** Nothing before the first refresh. */
  getReservationConfiguration: (): ReservationConfiguration | undefined => configuration.get(),
}
