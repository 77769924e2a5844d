import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { comesLater, defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    posts: object
    'posts.directory': object
    'posts.directory.view': { view?: string }
    'posts.settings': object
  }
}

defineRoutes([
  {
    name: 'posts',
    url: '/posts',
    redirectTo: 'posts.directory',
    waitsFor: sessionService.performSessionHandshake,
    isAllowed: () => builtInExtensions.initPostsExt().show,
    component: comesLater,
  },
  { name: 'posts.directory', redirectTo: 'posts.directory.view', component: comesLater },
  { name: 'posts.directory.view', url: '/{view}', params: { view: {} }, component: comesLater },
  { name: 'posts.settings', url: '/settings', component: comesLater },
])
