/*
 * Puts the mention service into the screens' context and imports its module dynamically.
 */
import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    mentionApiService: loadedOnCall(() => import('./mention-api-service'), 'mentionApiService'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    mentions: typeof forScreens
  }
}
