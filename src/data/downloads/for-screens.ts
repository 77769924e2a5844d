import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    downloadService: loadedOnCall(() => import('./download-service'), 'downloadService'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    downloads: typeof forScreens
  }
}
