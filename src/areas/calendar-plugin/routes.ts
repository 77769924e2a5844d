import { comesLater, defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    plugins: object
    'plugins.calendar': object
    'plugins.calendar.search': object
    'plugins.outlooktest': object
    'plugins.googlecalendar': { resourceid?: string; locationid?: string; checkpointeventid?: string }
  }
}

/** What people's calendar programs show beside their meetings. */
defineRoutes([
  { name: 'plugins', url: '/plugins', component: comesLater },
  { name: 'plugins.calendar', url: '/calendar', redirectTo: 'plugins.calendar.search', component: comesLater },
  { name: 'plugins.calendar.search', url: '/search', component: comesLater },
  { name: 'plugins.outlooktest', url: '/outlooktest', component: comesLater },
  {
    name: 'plugins.googlecalendar',
    url: '/googlecalendar?resourceid&locationid&checkpointeventid',
    component: comesLater,
  },
])
