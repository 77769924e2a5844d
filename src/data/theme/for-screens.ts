import { themeService } from './theme-service'

export const forScreens = {
  services: {
    themeService,
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    theme: typeof forScreens
  }
}
