import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { comesLater, defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    map: object
    'map.theme': object
    'map.location': { networkid: string }
    'map.location.floor': { floorid: string }
  }
}

defineRoutes([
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
])
