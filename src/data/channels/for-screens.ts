import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    channelService: loadedOnCall(() => import('./channel-service'), 'channelService'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    channels: typeof forScreens
  }
}
