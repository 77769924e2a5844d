import { comesLater, type Route } from '~/platform/router/router'
import { sessionService } from '~/platform/session/session-service'

export const routes: Route[] = [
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
]
