import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    clm: object
    'clm.contentlibrary': object
    'clm.contentlibrary.browser': { libraryid?: string; folderid?: string; contentid?: string; q?: string }
  }
}

/** Their screens come later. */
defineRoutes([])
