/*
 * Ties the analytics addresses to pages that are imported when needed, and decides who is sent
 * elsewhere. A redirectTo that answers undefined lets the route open; any other answer names the
 * state to go to instead. Dashboards open for account owners, the list of reports for network
 * administrators, and the template settings for account owners. Redirects can follow one another,
 * so a guard must not send people to a state that sends them back. The top route waits for the
 * session handshake, and the guards read permissions.
 */
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { defineRoutes } from '~/platform/router/route-table'
import type { StateReference } from '~/platform/router/states'
import { sessionService } from '~/platform/session/session-service'
import type { PeriodParameters } from '~/platform/time/periods'

/**
 * Merges these states into the router's own interface, so that names and parameters are checked by
 * type. The parameter names have to agree with those in the url patterns below.
 */
declare module '~/platform/router/states' {
  interface States {
    analytics: object
    'analytics.analytics': object
    'analytics.analytics.overview': object
    'analytics.analytics.content': PeriodParameters
    'analytics.analytics.channels': PeriodParameters
    'analytics.analytics.apps': PeriodParameters
    'analytics.analytics.devices': PeriodParameters
    'analytics.analytics.users': PeriodParameters
    'analytics.reporting': object
    /** `type` is "all", "my", or a service that has reports. */
    'analytics.reporting.reports': {
      type?: string
      location?: string
      search?: string
      sort?: string
      createdbyuserid?: string
    }
    'analytics.reporting.settings': object
    'analytics.reporting.settings.reporttemplates': {
      search?: string
      sort?: string
      type?: string
      servicename?: string
    }
  }
}

/** Figures are the owners'. Whoever administers a location has reports here. */
const unlessOwner = async (): Promise<StateReference | undefined> => {
  // Undefined also lets the parent routes fall back to the overview with ??.
  if (permissionHelper.isAccountOwner()) return undefined
  return { state: 'analytics.reporting.reports', params: { type: 'all' } }
}

/**
 * The const assertion keeps 'dashboard' a literal type; as a plain string it would not count as
 * the name of a state.
 */
const unlessAdministrator = async () => (permissionHelper.isNetworkAdmin() ? undefined : ('dashboard' as const))

/**
 * Always answers with a state, so the settings route itself is passed through. Administrators who
 * are not owners get 'analytics.reporting', which leads on to the reports.
 */
const toTemplates = async () => {
  if (permissionHelper.isAccountOwner()) return 'analytics.reporting.settings.reporttemplates' as const
  return permissionHelper.isNetworkAdmin() ? ('analytics.reporting' as const) : ('dashboard' as const)
}
/**
 * The owner is checked before toTemplates is asked, because for an owner that function answers
 * with this very state and the route would redirect to itself.
 */
const unlessTemplatesAreOwn = async () => (permissionHelper.isAccountOwner() ? undefined : await toTemplates())

defineRoutes([
  {
    name: 'analytics',
    url: '/analytics',
    waitsFor: sessionService.performSessionHandshake,
    // Someone who is neither owner nor network administrator goes from here to the reports, whose
    // own guard then sends them to the dashboard.
    redirectTo: async () => (await unlessOwner()) ?? 'analytics.analytics.overview',
    component: () => import('./analytics-page'),
  },
  {
    name: 'analytics.analytics',
    url: '/analytics',
    // Repeats the parent's rule, since this address can be opened directly and names no dashboard
    // either.
    redirectTo: async () => (await unlessOwner()) ?? 'analytics.analytics.overview',
    component: () => import('./analytics-dashboards'),
  },
  {
    name: 'analytics.analytics.overview',
    url: '/overview',
    redirectTo: unlessOwner,
    component: () => import('./analytics-overview'),
  },
  {
    name: 'analytics.analytics.content',
    url: '/content?startdate&enddate&grouping',
    hasQuietQuery: true,
    redirectTo: unlessOwner,
    // The dashboards share one module with named exports, so the wanted one is handed over as
    // default, the shape that the directly imported pages already have.
    component: () => import('./dashboard-pages').then(({ AnlAnalyticsContent }) => ({ default: AnlAnalyticsContent })),
  },
  {
    name: 'analytics.analytics.channels',
    url: '/channels?startdate&enddate&grouping',
    hasQuietQuery: true,
    redirectTo: unlessOwner,
    component: () =>
      import('./dashboard-pages').then(({ AnlAnalyticsChannels }) => ({ default: AnlAnalyticsChannels })),
  },
  {
    name: 'analytics.analytics.apps',
    url: '/apps?startdate&enddate&grouping',
    hasQuietQuery: true,
    redirectTo: unlessOwner,
    component: () => import('./dashboard-pages').then(({ AnlAnalyticsApps }) => ({ default: AnlAnalyticsApps })),
  },
  {
    name: 'analytics.analytics.devices',
    url: '/devices?startdate&enddate&grouping',
    hasQuietQuery: true,
    redirectTo: unlessOwner,
    component: () => import('./dashboard-pages').then(({ AnlAnalyticsDevices }) => ({ default: AnlAnalyticsDevices })),
  },
  {
    name: 'analytics.analytics.users',
    url: '/users?startdate&enddate&grouping',
    hasQuietQuery: true,
    redirectTo: unlessOwner,
    component: () => import('./dashboard-pages').then(({ AnlAnalyticsUsers }) => ({ default: AnlAnalyticsUsers })),
  },

  { name: 'analytics.reporting', url: '/reporting', redirectTo: 'analytics.reporting.reports' },
  {
    name: 'analytics.reporting.reports',
    url: '/reports?type&location&search&sort&createdbyuserid',
    hasQuietQuery: true,
    redirectTo: unlessAdministrator,
    component: () => import('./reports/reporting-reports'),
  },
  {
    name: 'analytics.reporting.settings',
    url: '/settings',
    redirectTo: toTemplates,
    component: () => import('./templates/reporting-settings'),
  },
  {
    name: 'analytics.reporting.settings.reporttemplates',
    url: '/reporttemplates?search&sort&type&servicename',
    hasQuietQuery: true,
    redirectTo: unlessTemplatesAreOwn,
    component: () => import('./templates/reporting-report-templates'),
  },
])
