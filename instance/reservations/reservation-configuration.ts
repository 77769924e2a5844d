import { setting } from '../core/data'
import type { ServerReservationConfiguration } from '~/data/reservations/reservation-configuration'

declare module '../core/data' {
  interface Settings {
    /** What people may book here. */
    reservationConfiguration: ServerReservationConfiguration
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
