import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    /** With `eventid` that booking opens. */
    'browse.reservations': { eventid?: string }
    'browse.reservations.myapprovals': object
    /** With both, what somebody has answered or ordered for a booking. */
    'browse.concierge': { eventid?: string; checkpointid?: string }
  }
}

defineRoutes([
  {
    name: 'browse.concierge',
    url: '/concierge?eventid&checkpointid',
    hasQuietQuery: true,
    component: () => import('./pages/concierge-page'),
  },
])
