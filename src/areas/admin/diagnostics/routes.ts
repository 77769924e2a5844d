import { comesLater, defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    diagnostics: object
    'diagnostics.transactions': { id?: string; user_id?: string }
    'diagnostics.users': object
    'diagnostics.analytics': object
  }
}

defineRoutes([
  {
    name: 'diagnostics',
    url: '/diagnostics',
    redirectTo: 'diagnostics.transactions',
    waitsFor: sessionService.performSessionHandshake,
    component: comesLater,
  },
  { name: 'diagnostics.transactions', url: '/transactions?id&user_id', hasQuietQuery: true, component: comesLater },
  { name: 'diagnostics.users', url: '/users', component: comesLater },
  { name: 'diagnostics.analytics', url: '/analytics', hasQuietQuery: true, component: comesLater },
])
