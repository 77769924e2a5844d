import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    /** With `eventid` that booking opens; with both, one of the things that have to be done for it. So do its tabs. */
    'browse.reservations': { eventid?: string; checkpointid?: string }
    'browse.reservations.myapprovals': object
    'browse.reservations.myteam': object
    'browse.reservations.mydelegators': object
    /** With both, what somebody has answered or ordered for a booking. */
    'browse.concierge': { eventid?: string; checkpointid?: string }
  }
}

defineRoutes([
  {
    name: 'browse.reservations',
    url: '/reservations?eventid&checkpointid',
    hasQuietQuery: true,
    component: () => import('./reservations-frame'),
  },
  {
    name: 'browse.reservations.myapprovals',
    url: '/myapprovals',
    component: () => import('./mine/my-approvals'),
  },
  { name: 'browse.reservations.myteam', url: '/myteam', component: () => import('./pages/team-page') },
  {
    name: 'browse.reservations.mydelegators',
    url: '/mydelegators',
    component: () => import('./pages/delegators-page'),
  },
  {
    name: 'browse.concierge',
    url: '/concierge?eventid&checkpointid',
    hasQuietQuery: true,
    component: () => import('./pages/concierge-page'),
  },
])
