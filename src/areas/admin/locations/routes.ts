import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { defineRoutes } from '~/platform/router/route-table'
import type { StateName } from '~/platform/router/states'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    map: object
    'map.theme': object
    /** What lies in a location, in a building or, with "alllocations" and "buildings", everywhere. */
    'map.location': { networkid: string; search?: string; sort?: string; type?: string }
    /** The editor of a floor, above the list that it was opened from. */
    'map.location.floor': { floorid: string }
  }
}

/** How plans look concerns the whole account. */
const unlessContentAdmin = async (): Promise<StateName | undefined> =>
  permissionHelper.isContentAdmin() ? undefined : 'map'

defineRoutes([
  {
    name: 'map',
    url: '/locations',
    waitsFor: sessionService.performSessionHandshake,
    isAllowed: () => builtInExtensions.initMapsExt().show,
    component: () => import('./maps-page'),
  },
  { name: 'map.theme', url: '/theme', redirectTo: unlessContentAdmin, component: () => import('./theme/theme-page') },
  { name: 'map.location', url: '/{networkid}?search&sort&type', hasQuietQuery: true },
  { name: 'map.location.floor', url: '/floor/{floorid}', component: () => import('./floor-editor/floor-editor') },
])
