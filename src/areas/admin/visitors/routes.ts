import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    visitors: object
    /** Badges. */
    print: object
  }
}

/** Their screens come later. */
defineRoutes([])
