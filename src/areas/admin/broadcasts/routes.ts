import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { defineRoutes } from '~/platform/router/route-table'
import { isBroadcastConnectorsSupported } from '~/platform/session/platform-version'
import { sessionService } from '~/platform/session/session-service'
import type { PeriodParameters } from '~/platform/time/periods'

declare module '~/platform/router/states' {
  interface States {
    broadcasts: object
    'broadcasts.directory': object
    /** The kind of list, such as "manual" or "history"; all broadcasts without one. `from` and `until` are days. */
    'broadcasts.directory.list': {
      type?: string
      location?: string
      search?: string
      sort?: string
      targettype?: string
      status?: string
      from?: string
      until?: string
    }
    'broadcasts.directory.overview': PeriodParameters & { location?: string }
    'broadcasts.settings': object
    'broadcasts.settings.general': object
    'broadcasts.settings.permissions': { location?: string; search?: string; sort?: string }
    'broadcasts.settings.connectors': { search?: string; sort?: string }
  }
}

/** Settings hold everywhere. Whoever only sends broadcasts lands on their list. */
const unlessOwner = async () => (permissionHelper.isAccountOwner() ? undefined : ('broadcasts.directory.list' as const))

const unlessConnected = () => (isBroadcastConnectorsSupported() ? undefined : ('broadcasts.settings.general' as const))

defineRoutes([
  {
    name: 'broadcasts',
    url: '/broadcasts',
    redirectTo: 'broadcasts.directory.list',
    waitsFor: sessionService.performSessionHandshake,
    isAllowed: () => builtInExtensions.initBroadcastsExt().show,
  },
  { name: 'broadcasts.directory', redirectTo: 'broadcasts.directory.list' },
  {
    name: 'broadcasts.directory.list',
    url: '/{type}?location&search&sort&targettype&status&from&until',
    params: { type: {} },
    hasQuietQuery: true,
    component: () => import('./directory/broadcasts-list'),
  },
  {
    name: 'broadcasts.directory.overview',
    url: '/overview?location&startdate&enddate&grouping',
    hasQuietQuery: true,
    component: () => import('./directory/broadcasts-overview'),
  },

  {
    name: 'broadcasts.settings',
    url: '/settings',
    redirectTo: async () => (await unlessOwner()) ?? 'broadcasts.settings.general',
    component: () => import('./settings/broadcasts-settings'),
  },
  {
    name: 'broadcasts.settings.general',
    url: '/general',
    redirectTo: unlessOwner,
    component: () => import('./settings/broadcasts-settings-general'),
  },
  {
    name: 'broadcasts.settings.permissions',
    url: '/permissions?location&search&sort',
    hasQuietQuery: true,
    redirectTo: unlessOwner,
    component: () => import('./settings/permissions/broadcasts-settings-permissions'),
  },
  {
    name: 'broadcasts.settings.connectors',
    url: '/connectors?search&sort',
    hasQuietQuery: true,
    redirectTo: async () => (await unlessOwner()) ?? unlessConnected(),
    component: () => import('./settings/connectors/broadcasts-settings-connectors'),
  },
])
