import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    /** With `eventid` that booking opens. */
    'browse.reservations': { eventid?: string }
    'browse.concierge': object
  }
}

/** Their screens come later. */
defineRoutes([])
