import { defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    ext: { name: string; id?: string; extensionurl?: string }
  }
}

defineRoutes([
  {
    name: 'ext',
    url: '/ext/{name}',
    params: { id: {}, extensionurl: {} },
    waitsFor: sessionService.performSessionHandshake,
    component: () => import('./legacy-page'),
  },
])
