import type { Route } from '~/platform/router/router'
import { sessionService } from '~/platform/session/session-service'

export const routes: Route[] = [
  {
    name: 'dashboard',
    url: '/dashboard',
    waitsFor: sessionService.performSessionHandshake,
    component: () => import('./dashboard-page'),
  },
  // Old addresses.
  { name: 'dashboard.mydashboard', url: '/me', redirectTo: 'dashboard' },
  { name: 'dashboard.products', url: '/products', redirectTo: 'dashboard' },
]
