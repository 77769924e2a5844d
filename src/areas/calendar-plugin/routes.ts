import { themeService } from '~/data/theme/theme-service'
import { defineRoutes } from '~/platform/router/route-table'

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
  {
    name: 'plugins',
    url: '/plugins',
    redirectTo: 'plugins.calendar',
    component: () => import('./shell/plugins'),
    ask: themeService.askForEmployeeApp,
  },
  {
    name: 'plugins.calendar',
    url: '/calendar',
    redirectTo: 'plugins.calendar.search',
    component: () => import('./shell/calendar-plugin'),
  },
  // The pane begins here. What it shows from then on has no address: see `paneViews`.
  { name: 'plugins.calendar.search', url: '/search' },
  {
    name: 'plugins.outlooktest',
    url: '/outlooktest',
    component: () => import('./host-test/calendar-plugin-outlook-test'),
  },
  {
    name: 'plugins.googlecalendar',
    url: '/googlecalendar?resourceid&locationid&checkpointeventid',
    component: () => import('./map/google-calendar-plugin'),
  },
])
