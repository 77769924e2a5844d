/*
 * Declares the states of the visitors area with their parameters, and registers for each an
 * address, its conditions and the component to load. The interface is for the compiler and the
 * table for the router, so a new state or parameter has to go into both. Redirects carry the rules
 * for who sees what: a function that gives undefined lets the visit go on, and one that gives a
 * state's name sends it there. Components come through `import()`, so their code is fetched when
 * they are first asked for.
 */
import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'
import type { PeriodParameters } from '~/platform/time/periods'

/**
 * Merged into the router's own `States`, which is how names and parameters of this area are known
 * to the types elsewhere.
 */
declare module '~/platform/router/states' {
  interface States {
    visitors: object
    /** The list on show, and what it shows. Visits take the same parameters as those of employees: see `useVisitFilters`. */
    'visitors.visitors': {
      /** "visits" or "history"; visitors without one. */
      tab?: string
      search?: string
      sort?: string
      from?: string
      until?: string
      /**
       * The directory's filters for building and type have the names of this parameter and the
       * next. Renaming one means changing it here, in the address below and in `getFilters`.
       */
      locationid?: string
      visitortype?: string
      purpose?: string
      checkinstatus?: string
      hostid?: string
    }
    /** `place` is the building that is looked at. */
    'visitors.analytics': PeriodParameters & { place?: string }
    'visitors.settings': object
    'visitors.settings.general': object
    'visitors.settings.preregistration': object
    'visitors.settings.gatekeepers': { location?: string; search?: string; sort?: string }
    'visitors.settings.watchlist': { search?: string; sort?: string }
    'visitors.settings.notifications': object
    'visitors.settings.typepurpose': { category?: string }
  }
}

/** Settings hold everywhere. Whoever administers a location only lands on its visitors. */
const unlessOwner = async () => (permissionHelper.isAccountOwner() ? undefined : ('visitors.visitors' as const))

/**
 * Gives undefined where the watchlist is supported. It doesn't ask about ownership, so it has to
 * come after `unlessOwner`.
 */
const unlessWatching = () =>
  featureService.isFeatureSupported(PlatformEnums.Features.VisitorsWatchlist)
    ? undefined
    : ('visitors.settings.general' as const)

// The names with dots follow the nesting: `visitors.settings.general` belongs to
// `visitors.settings`, and that to `visitors`.
defineRoutes([
  {
    name: 'visitors',
    url: '/visitors',
    waitsFor: sessionService.performSessionHandshake,
    // Asked through a function, so the extension is looked at when the route needs it and not when
    // this module loads.
    isAllowed: () => builtInExtensions.initVisitorsExt().show,
    redirectTo: 'visitors.visitors',
    component: () => import('./visitors-page'),
  },
  {
    name: 'visitors.visitors',
    url: '/visitors?tab&search&sort&from&until&locationid&visitortype&purpose&checkinstatus&hostid',
    hasQuietQuery: true,
    component: () => import('./directory/directory-page'),
  },
  {
    name: 'visitors.analytics',
    url: '/analytics?startdate&enddate&grouping&place',
    hasQuietQuery: true,
    redirectTo: unlessOwner,
    component: () => import('./analytics/visitors-analytics'),
  },
  {
    name: 'visitors.settings',
    url: '/settings',
    // There is nothing to see at the settings' own address. An owner goes on to the general
    // settings, since undefined falls through `??`; all others go to the list of visitors.
    redirectTo: async () => (await unlessOwner()) ?? 'visitors.settings.general',
    component: () => import('./settings/visitors-settings'),
  },
  {
    name: 'visitors.settings.general',
    url: '/general',
    redirectTo: unlessOwner,
    component: () => import('./settings/general/visitors-settings-general'),
  },
  {
    name: 'visitors.settings.preregistration',
    url: '/registration',
    redirectTo: unlessOwner,
    component: () => import('./settings/questions/visitors-settings-preregistration'),
  },
  {
    name: 'visitors.settings.gatekeepers',
    url: '/facilitators?location&search&sort',
    hasQuietQuery: true,
    redirectTo: unlessOwner,
    component: () => import('./settings/facilitators/visitors-settings-gatekeepers'),
  },
  {
    name: 'visitors.settings.watchlist',
    url: '/watchlist?search&sort',
    hasQuietQuery: true,
    // The order matters: who isn't an owner goes to the visitors, even if the watchlist is
    // unsupported as well. Only owners get as far as the second question, and without the feature
    // they land on the general settings, which they may see.
    redirectTo: async () => (await unlessOwner()) ?? unlessWatching(),
    // The same module also gives `MountedWatchlist` to the registered screens, so that export has
    // to stay when the route's component changes.
    component: () => import('./settings/watchlist/visitors-settings-watchlist'),
  },
  {
    name: 'visitors.settings.notifications',
    url: '/notifications',
    redirectTo: unlessOwner,
    component: () => import('./settings/notifications/visitors-settings-notifications'),
  },
  {
    name: 'visitors.settings.typepurpose',
    url: '/types?category',
    hasQuietQuery: true,
    redirectTo: unlessOwner,
    component: () => import('./settings/choices/visitors-settings-type-purpose'),
  },
])
