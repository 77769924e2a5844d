import type { WidgetLog } from '~/data/analytics/analytics-widget'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** The events behind a card of a dashboard. */
    anlWidgetLog: { resolve: { log: WidgetLog }; result: void }
  }
}

registerDialogs({ anlWidgetLog: () => import('./widget-log-dialog') })
