import type { Call } from '../core/service'
import { newRecord, type Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    analyticsEvents: AnalyticsEvent
  }
}

/** Something that somebody did, and of which no other record tells. */
export interface AnalyticsEvent extends Stored {
  name: string
  personId: string
  details: unknown
}

/** Notes what has just happened, for the figures of its owners. What leaves a record is counted by that: see `Happening`. */
export function keepEvent(
  { data, me }: Pick<Call, 'data' | 'me'>,
  event: { eventName: string; [detail: string]: unknown },
): void {
  const { eventName: name, ...details } = event
  data.analyticsEvents.add({ ...newRecord(), accountId: me.accountId, name, personId: me.id, details })
}
