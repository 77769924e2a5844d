import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { comesLater, defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    broadcasts: object
    'broadcasts.directory': object
    'broadcasts.directory.list': { type?: string }
    'broadcasts.directory.overview': object
    'broadcasts.settings': object
    'broadcasts.settings.general': object
    'broadcasts.settings.permissions': object
    'broadcasts.settings.connectors': object
  }
}

defineRoutes([
  {
    name: 'broadcasts',
    url: '/broadcasts',
    redirectTo: 'broadcasts.directory',
    waitsFor: sessionService.performSessionHandshake,
    isAllowed: () => builtInExtensions.initBroadcastsExt().show,
    component: comesLater,
  },
  { name: 'broadcasts.directory', redirectTo: 'broadcasts.directory.list', component: comesLater },
  { name: 'broadcasts.directory.list', url: '/{type}', params: { type: {} }, component: comesLater },
  { name: 'broadcasts.directory.overview', url: '/overview', component: comesLater },

  {
    name: 'broadcasts.settings',
    url: '/settings',
    redirectTo: 'broadcasts.settings.general',
    component: comesLater,
  },
  { name: 'broadcasts.settings.general', url: '/general', component: comesLater },
  { name: 'broadcasts.settings.permissions', url: '/permissions', component: comesLater },
  { name: 'broadcasts.settings.connectors', url: '/connectors', component: comesLater },
])
