import { loadedOnCall } from '~/platform/screen-context'
import { userProfileHelper } from './user-profile-helper'

export const forScreens = {
  services: {
    userService: loadedOnCall(() => import('./user-service'), 'userService'),
  },
  helpers: {
    userProfileHelper,
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    users: typeof forScreens
  }
}
