import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    reservationServices: object
    'reservationServices.services': object
    'reservationServices.service': { serviceId: string }
    'reservationServices.menu': { serviceId: string; menuId: string }
  }
}

defineRoutes([
  {
    name: 'reservationServices',
    url: '/reservationservices',
    redirectTo: 'reservationServices.services',
    waitsFor: sessionService.performSessionHandshake,
    isAllowed: () => builtInExtensions.initReservationServicesExt().show,
  },
  { name: 'reservationServices.services', url: '/', component: () => import('./services-page') },
  { name: 'reservationServices.service', url: '/{serviceId}', component: () => import('./service-page') },
  { name: 'reservationServices.menu', url: '/{serviceId}/menus/{menuId}', component: () => import('./menu-page') },
])
