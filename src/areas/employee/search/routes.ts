import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    /** `types` and `author` are lists, `date` is one of `SearchDateRange`. */
    'browse.search': { keyword?: string; tag?: string; types?: string; author?: string; date?: string }
  }
}

defineRoutes([
  {
    name: 'browse.search',
    url: '/search?keyword&tag&types&author&date',
    hasQuietQuery: true,
    component: () => import('./search-page'),
  },
])
