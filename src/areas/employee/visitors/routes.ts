import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    /** With `eventid` that visit opens; with `visitorid` too, this one of its visitors. */
    'browse.visitors': { eventid?: string; visitorid?: string }
  }
}

/** Their screens come later. */
defineRoutes([])
