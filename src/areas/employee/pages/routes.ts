import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    browsePageEdit: { id: string }
    browseStoryEdit: { id: string }
  }
}

/** Their screens come later. */
defineRoutes([])
