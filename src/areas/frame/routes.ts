import type { Route } from '~/platform/router/router'
import { findLanding } from './landing'

export const routes: Route[] = [
  { name: 'console', url: '/', redirectTo: findLanding },
  { name: 'logout', url: '/logout', component: () => import('./log-out-page') },
  {
    name: 'error',
    url: '/error/{code}?data',
    params: { heading: {} },
    component: () => import('./error-page'),
  },
  {
    name: 'information',
    url: '/information/{code}?data&redirectUrl',
    component: () => import('./information-page'),
  },
  { name: 'download', url: '/download/{code}?data', component: () => import('./download-page') },
  {
    name: 'login',
    url: '/login',
    params: { type: {}, returnUrl: {}, user: {} },
    component: () => import('./login/mobile-login'),
  },
]
