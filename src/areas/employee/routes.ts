import type { Route } from '~/platform/router/router'

export const routes: Route[] = [
  { name: 'browse', url: '/browse', redirectTo: 'browse.home', component: () => import('./employee-frame') },
]
