import type { Stored } from '../core/table'

/** Something that somebody did in the client. */
export interface AnalyticsEvent extends Stored {
  name: string
  personId: string
  details: unknown
}

export const analyticsEvents: AnalyticsEvent[] = []
