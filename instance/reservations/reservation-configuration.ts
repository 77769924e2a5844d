import { setting } from '../core/data'
import type { ReservationConfiguration } from '~/data/reservations/reservation-configuration'

declare module '../core/data' {
  interface Settings {
    /** What people may book here. */
    reservationConfiguration: ReservationConfiguration
  }
}

export const reservationConfiguration = setting('reservationConfiguration', {
  resourceReservationConfiguration: {
    isWorkspaceReservationEnabled: true,
    isBuildingReservationEnabled: true,
    isVisitorReservationEnabled: true,
  },
  defaultWorkspaceReservationDuration: 60,
})
