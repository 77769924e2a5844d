import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  helpers: {
    mapsLocationListHelper: loadedOnCall(() => import('./location-list'), 'mapsLocationListHelper'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    locations: typeof forScreens
  }
}
