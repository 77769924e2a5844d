import { loadedOnCall } from '~/platform/screen-context'
import { reservationSidebarHelper } from './dialogs/reservation-sidebar-helper'

export const forScreens = {
  services: {
    browseReservationUIService: loadedOnCall(
      () => import('./browse-reservation-ui-service'),
      'browseReservationUIService',
    ),
    reservationApiService: loadedOnCall(() => import('./reservation-api-service'), 'reservationApiService'),
  },
  helpers: {
    reservationPlacesHelper: loadedOnCall(
      () => import('./availability/reservation-places-helper'),
      'reservationPlacesHelper',
    ),
    reservationFiltersHelper: loadedOnCall(
      () => import('./availability/reservation-filters-helper'),
      'reservationFiltersHelper',
    ),
    reservationSidebarHelper,
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    reservations: typeof forScreens
  }
}
