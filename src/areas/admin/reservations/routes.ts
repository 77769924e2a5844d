import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { comesLater, defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'
import { findReservationTabs } from './tabs'

declare module '~/platform/router/states' {
  interface States {
    reservations: object
    'reservations.reservations': object
    'reservations.resources': {
      /** One of these four; "manual" is no location, but all places that no provider brings. Without any, all are listed. */
      location?: string
      floor?: string
      zone?: string
      provider?: string
      search?: string
      sort?: string
      types?: string
      subtypes?: string
      assignedToFloor?: string
    }
    'reservations.analytics': object
    'reservations.settings': object
    'reservations.settings.general': object
    'reservations.settings.integrations': object
    /** Both begin with a location. */
    'reservations.settings.concierge': { location?: string; search?: string; sort?: string }
    'reservations.settings.notifications': { location?: string }
    'reservations.settings.iot-sensors': object
    'reservations.settings.iot-sensors.sensors': object
    'reservations.settings.iot-sensors.drivers': object
  }
}

defineRoutes([
  {
    name: 'reservations',
    url: '/reservations',
    waitsFor: sessionService.performSessionHandshake,
    redirectTo: async () => findReservationTabs()[0]?.state,
    component: () => import('./reservations-page'),
  },
  { name: 'reservations.reservations', url: '/reservations', component: comesLater },
  {
    name: 'reservations.resources',
    url: '/resources?location&floor&zone&provider&search&sort&types&subtypes&assignedToFloor',
    hasQuietQuery: true,
    component: () => import('./places/reservation-resources'),
  },
  { name: 'reservations.analytics', url: '/analytics', component: comesLater },
  {
    name: 'reservations.settings',
    url: '/settings',
    isAllowed: () => permissionHelper.isAccountOwner() || permissionHelper.isNetworkAdmin(),
    redirectTo: async () =>
      permissionHelper.isAccountOwner() ? 'reservations.settings.general' : 'reservations.settings.notifications',
    component: () => import('./settings/reservation-settings'),
  },
  {
    name: 'reservations.settings.general',
    url: '/general',
    redirectTo: async () => (permissionHelper.isAccountOwner() ? undefined : 'reservations.settings.notifications'),
    component: () => import('./settings/general/reservation-settings-general'),
  },
  {
    name: 'reservations.settings.integrations',
    url: '/integrations',
    redirectTo: async () =>
      permissionHelper.isAccountOwner()
        ? undefined
        : { state: 'error', params: { code: RAZEnums.ErrorType.Unauthorized } },
    component: () => import('./settings/integrations/reservation-settings-integrations'),
  },
  {
    name: 'reservations.settings.concierge',
    url: '/concierge?location&search&sort',
    hasQuietQuery: true,
    component: () => import('./settings/concierge/reservation-settings-concierge'),
  },
  {
    name: 'reservations.settings.notifications',
    url: '/notifications?location',
    hasQuietQuery: true,
    component: () => import('./settings/notifications/reservation-settings-notifications'),
  },
  { name: 'reservations.settings.iot-sensors', url: '/iot-sensors', component: comesLater },
  { name: 'reservations.settings.iot-sensors.sensors', url: '/sensors', component: comesLater },
  { name: 'reservations.settings.iot-sensors.drivers', url: '/drivers', component: comesLater },
])
