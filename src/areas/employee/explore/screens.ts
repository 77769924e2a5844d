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

registerScreens({ videosPage: async () => ({ default: (await import('./post-pages')).VideoList }) })
