import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** A channel, a topic or a community with its posts, by the feed's id. */
    channelPage: { id: string }
    topicPage: { id: string }
    communityPage: { id: string }
  }
}

const loadFeed = () => import('./mounted-feed')

registerScreens({
  channelPage: loadFeed,
  topicPage: loadFeed,
  communityPage: async () => ({ default: (await loadFeed()).MountedCommunity }),
})
