import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    /** With `eventid` that visit opens; with `visitorid` too, this one of its visitors. The rest is what the list shows. */
    'browse.visitors': {
      eventid?: string
      visitorid?: string
      search?: string
      /** Days, such as "2027-01-04". Without both it is this week; without the last it goes on. */
      from?: string
      until?: string
      locationid?: string
      visitortype?: string
      purpose?: string
      checkinstatus?: string
      hostid?: string
    }
  }
}

defineRoutes([
  {
    name: 'browse.visitors',
    url: '/visitors?eventid&visitorid&search&from&until&locationid&visitortype&purpose&checkinstatus&hostid',
    hasQuietQuery: true,
    component: () => import('./list/visitors-page'),
  },
])
