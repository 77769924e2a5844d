import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** How all feeds of a location reach people, or some of them. */
    spacesInsights: { locationId?: string; feedIds?: string[] }
    /** One chart, with the events behind it. */
    spacesInsightsExpandedView: { chartType: string; locationId?: string; postIds?: string[]; feedIds?: string[] }
  }
}

registerScreens({
  spacesInsights: () => import('./feed-insights'),
  spacesInsightsExpandedView: () => import('./mounted-insight'),
})
