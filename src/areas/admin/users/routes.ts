import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    users: object
  }
}

/** Their screens come later. */
defineRoutes([])
