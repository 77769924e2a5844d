import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    /** `id` is a category; of the state inside, it is the app. */
    'browse.applinks': { id?: string }
    'browse.applinks.inline': object
  }
}

/** Their screens come later. */
defineRoutes([])
