import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    documentApiService: loadedOnCall(() => import('./document-api-service'), 'documentApiService'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    articles: typeof forScreens
  }
}
