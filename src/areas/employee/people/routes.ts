import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    'browse.people': { search?: string; sort?: string; homeLocationIds?: string; departments?: string }
    /** `path` is the tab that opens: "bookmarks", for oneself. */
    'browse.userprofile': { id: string; path?: string }
  }
}

defineRoutes([
  {
    name: 'browse.people',
    url: '/people?search&sort&homeLocationIds&departments',
    hasQuietQuery: true,
    component: () => import('./people-page'),
  },
  {
    name: 'browse.userprofile',
    url: '/userprofile/{id}?path',
    hasQuietQuery: true,
    component: () => import('./user-profile-page'),
  },
])
