import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    ancillaryApiService: loadedOnCall(() => import('./ancillary-api-service'), 'ancillaryApiService'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    workplaceServices: typeof forScreens
  }
}
