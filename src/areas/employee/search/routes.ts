import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    'browse.search': { keyword?: string; tag?: string; types?: string }
  }
}

defineRoutes([{ name: 'browse.search', url: '/search?keyword&tag&types', component: () => import('./search-page') }])
