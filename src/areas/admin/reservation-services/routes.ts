import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { comesLater, type Route } from '~/platform/router/router'
import { sessionService } from '~/platform/session/session-service'

/** One screen, which reads from its parameters what to show. */
const component = comesLater

export const routes: Route[] = [
  {
    name: 'reservationServices',
    url: '/reservationservices',
    redirectTo: 'reservationServices.services',
    waitsFor: sessionService.performSessionHandshake,
    isAllowed: () => builtInExtensions.initReservationServicesExt().show,
  },
  { name: 'reservationServices.services', url: '/', component },
  { name: 'reservationServices.service', url: '/{serviceId}', component },
  { name: 'reservationServices.menu', url: '/{serviceId}/menus/{menuId}', component },
]
