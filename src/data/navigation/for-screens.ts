/*
 * Hands the navbar service to screens under `navigation`, imported statically.
 */
import { browseNavbarService } from './navbar-service'

export const forScreens = {
  services: {
    browseNavbarService,
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    navigation: typeof forScreens
  }
}
