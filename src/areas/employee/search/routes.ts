import type { Route } from '~/platform/router/router'

export const routes: Route[] = [
  { name: 'browse.search', url: '/search?keyword&tag&types', component: () => import('./search-page') },
]
