import type { RulesCriteria } from '~/data/targets/target-rules'
import type { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { BroadcastContent, ServerBroadcastContent } from './broadcast'
import type { BroadcastEnd, BroadcastSchedule, ServerBroadcastSchedule } from './broadcast-schedule'

/** A row of the directory. */
export interface BroadcastListItem extends Omit<ServerBroadcastListItem, 'content' | 'schedule'> {
  /** Without fields where there is none. */
  content: Partial<BroadcastContent>
  schedule: BroadcastSchedule | null
}

export interface ServerBroadcastListItem extends ListedBroadcast {
  /** What the signed-in person may do with it: names of `BroadcastEnums.Operations`. */
  allowedOperations?: readonly string[]
  lifeCycleStatus?: ValueOf<typeof BroadcastEnums.LifeCycleStatus>
  /** "Active" while it runs. */
  runningStatus?: string
  /** The instant of the next planned run, also while one is on. */
  nextOccurrenceAt?: string
  sourceType?: string
}

/** One run of a broadcast: what was sent then, and to whom. */
export interface BroadcastHistoryItem extends Omit<ServerBroadcastHistoryItem, 'content' | 'schedule'> {
  content?: BroadcastContent
  schedule: BroadcastSchedule | null
  deviceTargetRules: RulesCriteria
  userTargetRules: RulesCriteria
  enterpriseMessengerPublishingTargets: readonly object[]
}

export interface ServerBroadcastHistoryItem extends ListedBroadcast {
  accountId?: string
  /** The broadcast, which may be gone. `id` is the run's own. */
  broadcastId: string
  activatedAt: string
  /** A name. Missing for what started by itself. */
  activatedBy?: string
  activatedByUserId?: string
  /** Missing while it runs. */
  deactivatedAt?: string
}

interface ListedBroadcast {
  id: string
  title?: string
  /** Where it belongs. */
  networkId?: string
  priority?: ValueOf<typeof BroadcastEnums.Priority>
  priorityOrder?: number
  triggerType?: ValueOf<typeof BroadcastEnums.TriggerType>
  immediateEnd?: BroadcastEnd | null
  schedule?: ServerBroadcastSchedule | null
  deviceTargetRules?: RulesCriteria | null
  userTargetRules?: RulesCriteria | null
  enterpriseMessengerPublishingTargets?: readonly object[] | null
  thumbnailUrl?: string
  updatedAt?: string
  content?: ServerBroadcastContent | null
}
