import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    analytics: object
  }
}

/** Their screens come later. */
defineRoutes([])
