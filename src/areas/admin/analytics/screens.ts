import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** How many broadcasts there were, and of which kinds. */
    anlAnalyticsBroadcasts: object
  }
}

registerScreens({
  anlAnalyticsBroadcasts: () =>
    import('./dashboard-pages').then(({ AnlAnalyticsBroadcasts }) => ({ default: AnlAnalyticsBroadcasts })),
})
