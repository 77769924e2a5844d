import { permissionHelper } from '~/platform/permissions/permission-helper'
import { defineRoutes } from '~/platform/router/route-table'
import { findState } from '~/platform/router/router'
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
    // Old links and pages of the server lead everybody here. Employees would find no way on.
    redirectTo: async () => (permissionHelper.isBasicUser() ? findState('browse') : undefined),
    waitsFor: sessionService.performSessionHandshake,
    component: () => import('./dashboard-page'),
  },
  // Old addresses.
  { name: 'dashboard.mydashboard', url: '/me', redirectTo: 'dashboard' },
  { name: 'dashboard.products', url: '/products', redirectTo: 'dashboard' },
])
