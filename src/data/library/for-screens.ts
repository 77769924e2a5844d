import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    clmLibraryService: loadedOnCall(() => import('./clm-library-service'), 'clmLibraryService'),
    libraryService: loadedOnCall(() => import('./library-service'), 'libraryService'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    library: typeof forScreens
  }
}
