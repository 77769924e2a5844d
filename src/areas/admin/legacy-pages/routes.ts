import type { Route } from '~/platform/router/router'
import { sessionService } from '~/platform/session/session-service'

export const routes: Route[] = [
  {
    name: 'ext',
    url: '/ext/{name}',
    params: { id: {}, extensionurl: {} },
    waitsFor: sessionService.performSessionHandshake,
    component: () => import('./legacy-page'),
  },
]
