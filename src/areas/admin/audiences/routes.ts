import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { requirePermission } from '~/platform/router/permissions'
import { comesLater, defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    audiences: { path?: string }
  }
}

defineRoutes([
  {
    name: 'audiences',
    url: '/audiences/?path',
    waitsFor: () =>
      Promise.all([
        sessionService.performSessionHandshake(),
        requirePermission(builtInExtensions.initAudiencesExt().show),
      ]),
    component: comesLater,
  },
])
