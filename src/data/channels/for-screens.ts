import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    channelService: loadedOnCall(() => import('./channel-service'), 'channelService'),
    channelGroupService: loadedOnCall(() => import('./channel-group-service'), 'channelGroupService'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    channels: typeof forScreens
  }
}
