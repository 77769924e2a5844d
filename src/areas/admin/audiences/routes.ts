import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { requirePermission } from '~/platform/router/permissions'
import { comesLater, type Route } from '~/platform/router/router'
import { sessionService } from '~/platform/session/session-service'

export const routes: Route[] = [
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
]
