import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    'browse.people': object
    /** `path` is the tab that opens. */
    'browse.userprofile': { id: string; path?: string }
  }
}

/** Their screens come later. */
defineRoutes([])
