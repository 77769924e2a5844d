import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    analyticsEvents: AnalyticsEvent
  }
}

/** Something that somebody did in the client. */
export interface AnalyticsEvent extends Stored {
  name: string
  personId: string
  details: unknown
}
