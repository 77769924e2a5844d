import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    reservations: object
  }
}

/** Their screens come later. */
defineRoutes([])
