import type { ServerActiveBroadcast, ServerBroadcastContent } from '~/data/broadcasts/broadcast'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { fromNow, madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    broadcasts: Broadcast
  }
}

/** A message to everybody at work, on displays and in the app, for as long as it is active. */
export interface Broadcast extends Stored, Pick<ServerActiveBroadcast, 'priority' | 'displayMode' | 'endType'> {
  activatedAt: string
  /** It then reaches nobody any more. */
  deactivatedAt?: string
  content: ServerBroadcastContent
  /** What its public link wants of those who open it. */
  apiTriggerConfiguration?: { isTokenRequired?: boolean; passcode?: string }
  deviceTargetConfiguration?: { rules: TargetRule[]; displayOptions: object }
  userTargetConfiguration?: { rules: TargetRule[]; displayOptions: object }
}

interface TargetRule {
  filters: { operator: string; criterias: { targetType: string; operator: string; value: string }[] }[]
}

const { ContentType, DisplayMode, EndType, Priority } = BroadcastEnums

/** The same for all, so that they stay in their order. */
const anHourAgo = fromNow({ minutes: -60 })

/** A broadcast with this title, active since an hour ago. */
export const broadcast = (
  { title, ...content }: Partial<ServerBroadcastContent> & { title: string },
  others: Partial<Broadcast> = {},
): Broadcast => ({
  id: idOf(`broadcast ${title}`),
  priority: Priority.Standard,
  displayMode: DisplayMode.Banner,
  endType: EndType.ManualDeactivation,
  activatedAt: anHourAgo,
  content: { contentType: ContentType.Text, title, ...content },
  ...madeDaysAgo(4),
  ...others,
})
