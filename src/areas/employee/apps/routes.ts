import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    /** `id` is a category; of the state inside, it is the app. */
    'browse.applinks': { id?: string }
    'browse.applinks.inline': object
    'browse.workplace': object
  }
}

defineRoutes([
  { name: 'browse.applinks', url: '/applinks?id', component: () => import('./app-links-page') },
  { name: 'browse.applinks.inline', url: '/inline', component: () => import('./app-page') },
  { name: 'browse.workplace', url: '/workplace', component: () => import('./workplace-page') },
])
