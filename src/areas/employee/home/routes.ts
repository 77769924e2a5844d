import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    /** With `injectHomeLocationTheme`, the id of a location, people see what that location's people see. */
    'browse.home': { injectHomeLocationTheme?: string }
    'browse.homecustomized': { injectHomeLocationTheme?: string }
  }
}

const component = () => import('./browse-home-customized')

defineRoutes([
  { name: 'browse.home', url: '/home?injectHomeLocationTheme', component },
  { name: 'browse.homecustomized', url: '/homecustomized?injectHomeLocationTheme', component },
])
