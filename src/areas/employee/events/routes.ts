import type { EventFilter } from '~/data/posts/event-filter'
import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    /** `tab` is "attending" or "past"; what is coming without one. */
    'browse.eventdirectory': { tab?: string } & EventFilter
    /** An older address of one event. Without its id, it is that of all. */
    'browse.event': { pid?: string }
  }
}

defineRoutes([
  {
    name: 'browse.eventdirectory',
    url: '/eventdirectory?tab&startdate&enddate&locations&authorIds&feedIds',
    hasQuietQuery: true,
    component: () => import('./events-page'),
  },
  {
    name: 'browse.event',
    url: '/event/{pid}',
    params: { pid: {} },
    redirectTo: async ({ pid }) =>
      pid ? { state: 'browse.events.article', params: { pid: String(pid) } } : 'browse.eventdirectory',
  },
])
