import { loadedOnCall } from '~/platform/screen-context'
import { reservationSidebarHelper } from './reservation-sidebar-helper'

export const forScreens = {
  services: {
    browseReservationUIService: loadedOnCall(() => import('./reservation-ui-service'), 'browseReservationUIService'),
    reservationApiService: loadedOnCall(() => import('./reservation-api-service'), 'reservationApiService'),
  },
  helpers: {
    reservationPlacesHelper: loadedOnCall(() => import('./reservation-places-helper'), 'reservationPlacesHelper'),
    reservationFiltersHelper: loadedOnCall(() => import('./reservation-filters-helper'), 'reservationFiltersHelper'),
    reservationSidebarHelper,
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    reservations: typeof forScreens
  }
}
