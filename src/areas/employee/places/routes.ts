import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    'browse.places': object
    'browse.places.workspaces': object
    'browse.places.buildingpass': object
    'browse.places.search': { keywords?: string; type?: string }
  }
}

/** Their screens come later. */
defineRoutes([])
