import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** The bar of the app's only player. `digestWidget` stands with the widget that shows it. */
    mediaPlayer: object
  }
}

registerScreens({
  digestWidget: () => import('./digest-widget'),
  mediaPlayer: () => import('./media-player-bar'),
})
