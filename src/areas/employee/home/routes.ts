import type { Route } from '~/platform/router/router'

const component = () => import('./home-page')

/** With `injectHomeLocationTheme`, the id of a location, people see what that location's people see. */
export const routes: Route[] = [
  { name: 'browse.home', url: '/home?injectHomeLocationTheme', component },
  { name: 'browse.homecustomized', url: '/homecustomized?injectHomeLocationTheme', component },
]
