import { defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    diagnostics: object
    /** `id` is the call whose details are open, `user_id` whoever made those on show. `filters` are the server's own. */
    'diagnostics.transactions': {
      id?: string
      user_id?: string
      search?: string
      sort?: string
      accountid?: string
      filters?: string
    }
    'diagnostics.users': { search?: string; sort?: string; accountid?: string }
    /** `daterange` is in minutes. */
    'diagnostics.analytics': { id?: string; search?: string; sort?: string; accountid?: string; daterange?: string }
  }
}

defineRoutes([
  {
    name: 'diagnostics',
    url: '/diagnostics',
    redirectTo: 'diagnostics.transactions',
    waitsFor: sessionService.performSessionHandshake,
    component: () => import('./diagnostics-page'),
  },
  {
    name: 'diagnostics.transactions',
    url: '/transactions?id&user_id&search&sort&accountid&filters',
    hasQuietQuery: true,
    component: () => import('./transactions'),
  },
  {
    name: 'diagnostics.users',
    url: '/users?search&sort&accountid',
    hasQuietQuery: true,
    component: () => import('./signed-in-people'),
  },
  {
    name: 'diagnostics.analytics',
    url: '/analytics?id&search&sort&accountid&daterange',
    hasQuietQuery: true,
    component: () => import('./events'),
  },
])
