import { themeService } from '~/data/theme/theme-service'
import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    browse: object
  }
}

defineRoutes([
  {
    name: 'browse',
    url: '/browse',
    redirectTo: 'browse.home',
    component: () => import('./employee-frame'),
    ask: themeService.askForEmployeeApp,
  },
])
