import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** Events to come, those that somebody attends, and past ones. */
    eventDirectory: object
  }
}

registerScreens({
  eventDirectory: () => import('./event-directory').then(({ EventDirectory }) => ({ default: EventDirectory })),
})
