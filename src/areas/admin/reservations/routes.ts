/*
 * Registers the addresses of the reservation area and declares the parameters that each state
 * takes. Parents come before their children in the list, and a child's name extends its parent's,
 * as its address does. Several entries send people on to another state, by what they may see or
 * because the parent is only a frame for its children. Query parameters are written twice, as
 * types in States and as names in the url, so a new one belongs in both places.
 */
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'
import type { PeriodParameters } from '~/platform/time/periods'
import { findReservationTabs } from './tabs'

/**
 * Adds to the router's own States interface instead of replacing it, which works because this file
 * is a module with imports. It exists for the type checker alone and leaves nothing at run time.
 * States without parameters are declared as plain objects.
 */
declare module '~/platform/router/states' {
  interface States {
    reservations: object
    /** `tab` is "all", "active", "pending" or "history"; the dates are days, such as "2024-03-05". */
    'reservations.reservations': {
      tab?: string
      location?: string
      search?: string
      sort?: string
      status?: string
      resourcetypes?: string
      from?: string
      until?: string
    }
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
    /** `place` is the building, floor or place that is looked at. */
    'reservations.analytics': PeriodParameters & { place?: string }
    'reservations.settings': object
    'reservations.settings.general': object
    'reservations.settings.integrations': object
    /** Both begin with a location. */
    'reservations.settings.concierge': { location?: string; search?: string; sort?: string }
    'reservations.settings.notifications': { location?: string }
    /** Who may book for whom. */
    'reservations.settings.delegates': { search?: string; sort?: string }
    /** What a device's own link brings besides isn't declared, or each search would put it back into the address. */
    'reservations.settings.iot-devices': { location?: string; search?: string; sort?: string }
    'reservations.settings.iot-sensors': object
    'reservations.settings.iot-sensors.sensors': {
      location?: string
      search?: string
      sort?: string
      driverid?: string
    }
    'reservations.settings.iot-sensors.drivers': object
  }
}

/**
 * Gives true to a network admin and otherwise an error type, not false, so the result tells why
 * access is refused. Callers must not take it for a plain boolean.
 */
const mayLookAfterDevices = () => permissionHelper.isNetworkAdmin() || RAZEnums.ErrorType.NoReservationIotAccess

defineRoutes([
  {
    name: 'reservations',
    url: '/reservations',
    waitsFor: sessionService.performSessionHandshake,
    // The bare address of the area has no content of its own, so it leads to the first tab of the
    // list. The order in findReservationTabs therefore decides where people land. With an empty
    // list this gives undefined.
    redirectTo: async () => findReservationTabs()[0]?.state,
    // Written as a function around a dynamic import, here and below, so a page's code is requested
    // when the function is called and not when the routes are defined.
    component: () => import('./reservations-page'),
  },
  {
    name: 'reservations.reservations',
    url: '/reservations?tab&location&search&sort&status&resourcetypes&from&until',
    hasQuietQuery: true,
    component: () => import('./bookings/reservation-admin-reservations'),
  },
  {
    name: 'reservations.resources',
    url: '/resources?location&floor&zone&provider&search&sort&types&subtypes&assignedToFloor',
    hasQuietQuery: true,
    component: () => import('./places/reservation-resources'),
  },
  {
    name: 'reservations.analytics',
    url: '/analytics?startdate&enddate&grouping&place',
    hasQuietQuery: true,
    component: () => import('./analytics/reservation-analytics'),
  },
  {
    name: 'reservations.settings',
    url: '/settings',
    // Account owners and network admins both get into the settings, but not to the same ones: the
    // children for owners alone check that again themselves.
    isAllowed: () => permissionHelper.isAccountOwner() || permissionHelper.isNetworkAdmin(),
    // An owner starts at the general settings. A network admin who isn't an owner starts at the
    // notifications, since the general ones would only send them there anyway.
    redirectTo: async () =>
      permissionHelper.isAccountOwner() ? 'reservations.settings.general' : 'reservations.settings.notifications',
    component: () => import('./settings/reservation-settings'),
  },
  {
    name: 'reservations.settings.general',
    url: '/general',
    // Needed besides the parent's redirect, because somebody can open this address directly. An
    // owner gets undefined, so no other state is named; anybody else goes to the notifications.
    redirectTo: async () => (permissionHelper.isAccountOwner() ? undefined : 'reservations.settings.notifications'),
    component: () => import('./settings/general/reservation-settings-general'),
  },
  {
    name: 'reservations.settings.integrations',
    url: '/integrations',
    // Unlike the general settings, this doesn't lead to a neighbouring tab: whoever isn't an owner
    // gets the error state with the code for missing rights.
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
  {
    name: 'reservations.settings.delegates',
    url: '/delegates?search&sort',
    hasQuietQuery: true,
    component: () => import('./settings/delegates/delegates-tab'),
  },
  {
    name: 'reservations.settings.iot-devices',
    url: '/iot-devices?location&search&sort',
    hasQuietQuery: true,
    isAllowed: mayLookAfterDevices,
    component: () => import('./devices/reservation-iot-devices'),
  },
  {
    name: 'reservations.settings.iot-sensors',
    url: '/iot-sensors',
    isAllowed: mayLookAfterDevices,
    redirectTo: 'reservations.settings.iot-sensors.sensors',
    component: () => import('./sensors/reservation-iot-sensors'),
  },
  {
    name: 'reservations.settings.iot-sensors.sensors',
    url: '/sensors?location&search&sort&driverid',
    hasQuietQuery: true,
    // The query is declared here and not on the parent, which sends people on to this state and
    // has no parameters of its own.
    component: () => import('./sensors/iot-sensors-manage-sensors'),
  },
  {
    name: 'reservations.settings.iot-sensors.drivers',
    url: '/drivers',
    component: () => import('./sensors/drivers/iot-sensors-manage-drivers'),
  },
])
