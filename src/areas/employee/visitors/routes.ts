import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    /** With `eventid` that visit opens. */
    'browse.visitors': { eventid?: string }
  }
}

/** Their screens come later. */
defineRoutes([])
