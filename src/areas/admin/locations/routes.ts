import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { comesLater, type Route } from '~/platform/router/router'
import { sessionService } from '~/platform/session/session-service'

export const routes: Route[] = [
  {
    name: 'map',
    url: '/locations',
    waitsFor: sessionService.performSessionHandshake,
    isAllowed: () => builtInExtensions.initMapsExt().show,
    component: comesLater,
  },
  { name: 'map.theme', url: '/theme', component: comesLater },
  { name: 'map.location', url: '/{networkid}', component: comesLater },
  { name: 'map.location.floor', url: '/floor/{floorid}', component: comesLater },
]
