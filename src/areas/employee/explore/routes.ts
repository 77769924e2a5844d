import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    'browse.explore': object
    'browse.channels': object
    'browse.topics': object
    'browse.communities': object
    'browse.videos': object
    /** A channel group. */
    'browse.group': { cgid: string }
  }
}

/** Their screens come later. */
defineRoutes([])
