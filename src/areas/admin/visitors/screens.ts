import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** Everybody who was ever invited. */
    visitorDirectory: object
    /** Whom no reception lets in. */
    watchlist: object
  }
}

registerScreens({
  visitorDirectory: () => import('./directory/visitor-directory'),
  watchlist: async () => ({
    default: (await import('./settings/watchlist/visitors-settings-watchlist')).MountedWatchlist,
  }),
})
