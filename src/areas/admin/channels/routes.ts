import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    channels: object
    'channels.edit': { id: string }
    'channels.edit.playlist': object
    'channels.edit.playlist.publish': object
    'channels.edit.live': object
    'channels.edit.live.publish': object
    'channels.edit.sign': object
    'channels.edit.sign.publish': object
  }
}

/** Their screens come later. */
defineRoutes([])
