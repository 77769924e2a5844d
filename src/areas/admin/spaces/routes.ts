/*
 * Registers the area for spaces and its three pages, and tells the router's types which parameters
 * each takes. `spaces` leads on to the directory and waits for the session handshake. Pages are
 * imported only when their component is asked for.
 */
import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'

/**
 * Adds to the router's own interface. The names have to agree with those in the urls below, and
 * nothing here checks that they do.
 */
declare module '~/platform/router/states' {
  interface States {
    spaces: { location?: string }
    /** "communities" or "topics"; everything else shows both. As cards unless the `view` is "list". */
    'spaces.directory': {
      type?: string
      filter?: string
      view?: string
      search?: string
      sort?: string
      privacytype?: string
      createdByUserIds?: string
      hasLibrary?: string
    }
    'spaces.insights': {
      charttype: string
      startdate?: string
      enddate?: string
      grouping?: string
      filters?: string
    }
    'spaces.settings': object
  }
}

defineRoutes([
  {
    name: 'spaces',
    url: '/spaces?location',
    hasQuietQuery: true,
    redirectTo: 'spaces.directory',
    waitsFor: sessionService.performSessionHandshake,
    // A function, so the extension is asked at the time of the check and not when the module
    // loads.
    isAllowed: () => builtInExtensions.initSpacesExt().show,
    component: () => import('./spaces-page'),
  },
  {
    name: 'spaces.directory',
    url: '/directory/{type}?filter&view&search&sort&privacytype&createdByUserIds&hasLibrary',
    params: { type: {} },
    hasQuietQuery: true,
    component: () => import('./spaces-directory'),
  },
  {
    name: 'spaces.insights',
    url: '/insights/{charttype}?startdate&enddate&grouping&filters',
    params: { charttype: { quiet: true } },
    hasQuietQuery: true,
    component: () => import('./spaces-insights'),
  },
  {
    name: 'spaces.settings',
    url: '/settings',
    // Stricter than the area itself: the settings are for the owner of the account alone.
    isAllowed: () => builtInExtensions.initSpacesExt().show && permissionHelper.isAccountOwner(),
    component: () => import('./spaces-settings'),
  },
])
