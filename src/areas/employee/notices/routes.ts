import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    /** With `id` only that notification. */
    'browse.notifications': { id?: string }
    /** Where people begin who open the app inside a chat program; it is named by its type. */
    'browse.notificationswelcome': { providerType: string }
    /** Links from outside. Which of the ids they have hangs on the command. */
    'browse.crosslaunch': { command?: string; feedid?: string; postid?: string }
    'browse.broadcastcrosslaunch': { command?: string; broadcastid?: string }
    'browse.collab': object
    /** What a chat outside was told. */
    'browse.collab.post': { id: string }
  }
}

defineRoutes([
  {
    name: 'browse.notifications',
    url: '/notifications/{id}',
    params: { id: {} },
    component: () => import('./notifications-page'),
  },
  {
    name: 'browse.notificationswelcome',
    url: '/notificationswelcome/{providerType}',
    component: () => import('./notifications-welcome'),
  },
  {
    name: 'browse.crosslaunch',
    url: '/crosslaunch?command&feedid&postid',
    component: () => import('./cross-launch-pages').then(({ BrowseCrosslaunch }) => ({ default: BrowseCrosslaunch })),
  },
  {
    name: 'browse.broadcastcrosslaunch',
    url: '/broadcast/crosslaunch?command&broadcastid',
    component: () =>
      import('./cross-launch-pages').then(({ BrowseBroadcastCrosslaunch }) => ({
        default: BrowseBroadcastCrosslaunch,
      })),
  },
  { name: 'browse.collab', url: '/collab' },
  { name: 'browse.collab.post', url: '/post/{id}', component: () => import('./collab-post') },
])
