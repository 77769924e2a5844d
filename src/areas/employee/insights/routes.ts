import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    /** How a post, or a feed, reaches people. */
    'browse.insights': {
      postid?: string
      feedid?: string
      charttype?: string
      filters?: string
      startdate?: string
      enddate?: string
      grouping?: string
    }
  }
}

defineRoutes([
  {
    name: 'browse.insights',
    url: '/insights?postid&feedid&charttype&filters&startdate&enddate&grouping',
    params: {
      charttype: { quiet: true },
      filters: { quiet: true },
      startdate: { quiet: true },
      enddate: { quiet: true },
      grouping: { quiet: true },
    },
    component: () => import('./insights-page'),
  },
])
