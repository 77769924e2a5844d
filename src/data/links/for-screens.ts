import { globalSearchHelper } from './global-search-helper'

export const forScreens = {
  helpers: {
    globalSearchHelper,
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    links: typeof forScreens
  }
}
