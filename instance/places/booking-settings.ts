import type { ServerResource } from '~/data/reservations/places/resource'

declare module './place' {
  interface Place extends BookingSettings {}
}
declare module './floor' {
  interface Floor extends BookingSettings {}
}
declare module '../maps/layer' {
  interface MapZone extends BookingSettings {}
}
declare module '../locations/location' {
  interface Location extends BookingSettings {}
}

/**
 * What has been settled for booking a place. Of a zone, a floor or a location, most of it holds for all that lies in it
 * too, unless something nearer says otherwise.
 */
export interface BookingSettings extends Pick<ServerResource, (typeof bookingSettings)[number]> {
  /** The calendar elsewhere says no to whoever books it. */
  isDeclinedElsewhere?: boolean
}

export const bookingSettings = [
  'status',
  'isReservable',
  'capacity',
  'timeZone',
  'state',
  'country',
  'reservationRules',
  'officeHourConfiguration',
  'defaultSensitivity',
  'qrCodeSettings',
  'qrCodeResourcesSettings',
  'accessControlPermissionSetting',
  'accessControlPermissions',
  'managementPermissionSetting',
  'managementPermissions',
  'isExternal',
  'provider',
  'providerCalendar',
  'providerResource',
] as const
