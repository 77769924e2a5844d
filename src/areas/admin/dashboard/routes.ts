import { defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    dashboard: object
    'dashboard.mydashboard': object
    'dashboard.products': object
  }
}

defineRoutes([
  {
    name: 'dashboard',
    url: '/dashboard',
    waitsFor: sessionService.performSessionHandshake,
    component: () => import('./dashboard-page'),
  },
  // Old addresses.
  { name: 'dashboard.mydashboard', url: '/me', redirectTo: 'dashboard' },
  { name: 'dashboard.products', url: '/products', redirectTo: 'dashboard' },
])
