import { comesLater, type Route } from '~/platform/router/router'

/** What people's calendar programs show beside their meetings. */
export const routes: Route[] = [
  { name: 'plugins', url: '/plugins', component: comesLater },
  { name: 'plugins.calendar', url: '/calendar', redirectTo: 'plugins.calendar.search', component: comesLater },
  { name: 'plugins.calendar.search', url: '/search', component: comesLater },
  { name: 'plugins.outlooktest', url: '/outlooktest', component: comesLater },
  {
    name: 'plugins.googlecalendar',
    url: '/googlecalendar?resourceid&locationid&checkpointeventid',
    component: comesLater,
  },
]
