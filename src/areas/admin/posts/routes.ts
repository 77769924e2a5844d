import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { comesLater, type Route } from '~/platform/router/router'
import { sessionService } from '~/platform/session/session-service'

export const routes: Route[] = [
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
]
