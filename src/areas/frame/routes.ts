import { defineRoutes } from '~/platform/router/route-table'
import { findLanding } from './landing'

declare module '~/platform/router/states' {
  interface States {
    console: object
    logout: object
    error: { code: string; data?: string; heading?: string }
    information: { code: string; data?: string; redirectUrl?: string }
    download: { code: string; data?: string }
    login: { type?: string; returnUrl?: string; user?: object; serverUrl?: string }
  }
}

defineRoutes([
  { name: 'console', url: '/', redirectTo: findLanding },
  { name: 'logout', url: '/logout', component: () => import('./navbar-logout') },
  {
    name: 'error',
    url: '/error/{code}?data',
    params: { heading: {} },
    component: () => import('./ov-error'),
  },
  {
    name: 'information',
    url: '/information/{code}?data&redirectUrl',
    component: () => import('./ov-information'),
  },
  { name: 'download', url: '/download/{code}?data', component: () => import('./download-page') },
  {
    name: 'login',
    url: '/login',
    params: { type: {}, returnUrl: {}, user: {}, serverUrl: {} },
    component: () => import('./login/mobile-login-screen'),
  },
])
