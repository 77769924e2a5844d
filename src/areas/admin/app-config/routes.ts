import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { hasFederatedSearch } from '~/data/search/federated-search-feature'
import { defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'
import { administersEverything, findAppConfigPages, isOlderServer } from './pages'

/** Whom a list of apps or entries of the menu is narrowed to: one of these, by its id. */
interface ReachParameters {
  user?: string
  group?: string
  location?: string
}

declare module '~/platform/router/states' {
  interface States {
    appconfig: object
    /** `locationThemeId` is the home page whose editor is open. */
    'appconfig.homepages': { location?: string; search?: string; sort?: string; locationThemeId?: string }
    'appconfig.apps': { search?: string; sort?: string } & ReachParameters
    'appconfig.menu': { search?: string; sort?: string } & ReachParameters
    'appconfig.brand': object
    /** Only of the classic home, which organisations on an older server have. */
    'appconfig.banner': object
    'appconfig.ai': object
    'appconfig.search': object
  }
}

/** An older server knows no home pages, and its menu can't be set up. */
const unlessOlder = async () => ((await isOlderServer()) ? ('appconfig.apps' as const) : undefined)

defineRoutes([
  {
    name: 'appconfig',
    url: '/appconfig',
    waitsFor: sessionService.performSessionHandshake,
    isAllowed: () => builtInExtensions.initAppConfigExt().show,
    redirectTo: async () => (await findAppConfigPages())[0]?.state,
    component: () => import('./app-config-page'),
  },
  {
    name: 'appconfig.homepages',
    url: '/homepages?location&search&sort&locationThemeId',
    hasQuietQuery: true,
    redirectTo: unlessOlder,
    component: () => import('./home-pages/homepages-page'),
  },
  {
    name: 'appconfig.apps',
    url: '/apps?search&sort&user&group&location',
    hasQuietQuery: true,
    component: () => import('./apps/apps-page'),
  },
  {
    name: 'appconfig.menu',
    url: '/menu?search&sort&user&group&location',
    hasQuietQuery: true,
    redirectTo: unlessOlder,
    component: () => import('./menu/menu-page'),
  },
  {
    name: 'appconfig.brand',
    url: '/brand',
    isAllowed: administersEverything,
    component: () => import('./brand/employee-app-config-brand'),
  },
  {
    name: 'appconfig.banner',
    url: '/banner',
    isAllowed: administersEverything,
    redirectTo: async () => ((await isOlderServer()) ? undefined : ('appconfig.brand' as const)),
    component: () => import('./banner/employee-app-config-banner-graphic'),
  },
  {
    name: 'appconfig.ai',
    url: '/ai',
    isAllowed: administersEverything,
    component: () => import('./ai/employee-app-config-artificial-intelligence'),
  },
  {
    name: 'appconfig.search',
    url: '/search',
    isAllowed: administersEverything,
    redirectTo: async () => (hasFederatedSearch() ? undefined : ('dashboard' as const)),
    component: () => import('./search/employee-app-search-integrations'),
  },
])
