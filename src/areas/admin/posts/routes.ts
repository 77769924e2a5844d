import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import type { PostListParameters } from '~/data/posts/post-list-parameters'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    /** Without a `location`, the current one. */
    posts: { location?: string }
    'posts.directory': object
    /** "featured" or "reporting"; everything else shows all posts. */
    'posts.directory.view': { view?: string } & PostListParameters
    'posts.settings': object
  }
}

defineRoutes([
  {
    name: 'posts',
    url: '/posts?location',
    hasQuietQuery: true,
    redirectTo: 'posts.directory',
    waitsFor: sessionService.performSessionHandshake,
    isAllowed: () => builtInExtensions.initPostsExt().show,
    component: () => import('./posts-directory'),
  },
  { name: 'posts.directory', redirectTo: 'posts.directory.view' },
  {
    name: 'posts.directory.view',
    url: '/{view}?search&sort&postTypes&status&tags&authorIds&feedIds&connectorIds&connectorStatus&filterByLanguageKeys&startUpdatedAt&endUpdatedAt&startCreatedAt&endCreatedAt&startPublishedAt&endPublishedAt',
    params: { view: {} },
    hasQuietQuery: true,
    component: () => import('./posts-directory-view'),
  },
  {
    name: 'posts.settings',
    url: '/settings',
    isAllowed: () => permissionHelper.isAccountOwner(),
    component: () => import('./post-settings'),
  },
])
