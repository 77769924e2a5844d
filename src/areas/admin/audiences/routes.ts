import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { requirePermission } from '~/platform/router/permissions'
import { defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    /** `path` is the id of the audience that is open, or "new". */
    audiences: { path?: string; search?: string; sort?: string }
  }
}

defineRoutes([
  {
    name: 'audiences',
    url: '/audiences/?path&search&sort',
    params: { search: { quiet: true }, sort: { quiet: true } },
    waitsFor: () =>
      Promise.all([
        sessionService.performSessionHandshake(),
        requirePermission(builtInExtensions.initAudiencesExt().show),
      ]),
    component: () => import('./audiences-page'),
  },
])
