import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    'browse.eventdirectory': object
    'browse.event': object
  }
}

/** Their screens come later. */
defineRoutes([])
