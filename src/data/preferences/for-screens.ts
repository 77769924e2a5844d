import { loadedOnCall } from '~/platform/screen-context'
import { userPreferenceHelper } from './user-preference-helper'

export const forScreens = {
  services: {
    userPreferenceApiService: loadedOnCall(() => import('./user-preference-api-service'), 'userPreferenceApiService'),
  },
  helpers: {
    userPreferenceHelper,
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    preferences: typeof forScreens
  }
}
