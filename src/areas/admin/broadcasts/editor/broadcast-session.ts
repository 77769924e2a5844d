import type { CalendarDateTime } from '@internationalized/date'
import type { ApiTriggerConfiguration } from '~/data/broadcasts/broadcast'
import type { BroadcastRecurrence } from '~/data/broadcasts/broadcast-schedule'
import type { BroadcastTargets } from '~/data/broadcasts/broadcast-targets'
import type { Channel } from '~/data/channels/channel'
import type { MediaFile } from '~/data/uploads/media-file'
import type { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { ValueOf } from '~/platform/enums/value-of'

/** A broadcast while somebody edits it. All steps change it in place. */
export interface BroadcastEditSession {
  edit: BroadcastEditContent
  targets: BroadcastTargets
  schedule: BroadcastScheduleSession
}

export interface BroadcastEditContent {
  contentType: ValueOf<typeof BroadcastEnums.ContentType>
  title: string
  /** Markup. */
  message: string
  priority: ValueOf<typeof BroadcastEnums.Priority>
  /** Only the one that belongs to the `contentType` is sent. */
  channel: BroadcastChannel | null
  contents: MediaFile[]
}

export type BroadcastChannel = Pick<Channel, 'id' | 'name'> & Partial<Pick<Channel, 'type' | 'thumbnailURL'>>

export interface BroadcastScheduleSession {
  triggerType: ValueOf<typeof BroadcastEnums.TriggerType>
  /** When one that starts at once is over. */
  immediate: EndChoice
  schedule: PlannedTime
  /** What its public links want. */
  apiTriggers: Required<{ [Name in keyof ApiTriggerConfiguration]: NonNullable<ApiTriggerConfiguration[Name]> }>
}

export interface EndChoice {
  endType: ValueOf<typeof BroadcastEnums.EndType>
  /** What a clock in the `timeZone` shows. */
  endAt: CalendarDateTime
  timeZone: string
  /** In seconds. */
  endDuration: number | null
}

export interface PlannedTime extends EndChoice {
  scheduleType: ValueOf<typeof BroadcastEnums.ScheduleType>
  startAt: CalendarDateTime
  recurrence: BroadcastRecurrence | null
}
