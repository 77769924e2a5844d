import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    integrations: object
    /** Chat programs. */
    clb: object
  }
}

/** Their screens come later. */
defineRoutes([])
