import type { NetworkNotificationConfigurationChange } from '~/data/reservations/settings/notification-configuration'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    reservationNotifications: ReservationNotifications
  }
}

/** What people hear about bookings in a location. The record has the location's id. */
export interface ReservationNotifications extends Stored, NetworkNotificationConfigurationChange {}
