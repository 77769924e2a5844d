import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** The films that people have posted. */
    videosPage: object
    explorePage: object
    explorePageHeader: object
    featuredPage: object
    /** The directories. */
    channels: object
    topics: object
    communities: object
  }
}

const pages = () => import('./post-pages')
const explore = () => import('./explore-page')
const directories = () => import('./directories')

registerScreens({
  videosPage: async () => ({ default: (await pages()).VideoList }),
  featuredPage: async () => ({ default: (await pages()).BrowseFeatured }),
  explorePage: async () => ({ default: (await explore()).BrowseExplore }),
  explorePageHeader: async () => ({ default: (await explore()).ExploreHeader }),
  channels: async () => ({ default: (await directories()).MountedChannels }),
  topics: async () => ({ default: (await directories()).MountedTopics }),
  communities: async () => ({ default: (await directories()).MountedCommunities }),
})
