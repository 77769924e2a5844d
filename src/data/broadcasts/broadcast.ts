import type { Channel, ServerChannel } from '~/data/channels/channel'
import type { RulesCriteria } from '~/data/targets/target-rules'
import type { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { ValueOf } from '~/platform/enums/value-of'

/** A message that reaches the signed-in person now. */
export interface ActiveBroadcast extends Omit<ServerActiveBroadcast, 'content'> {
  content: BroadcastContent | null
}

export interface ServerActiveBroadcast {
  id: string
  priority: ValueOf<typeof BroadcastEnums.Priority>
  priorityOrder?: number
  displayMode?: ValueOf<typeof BroadcastEnums.DisplayMode>
  endType?: ValueOf<typeof BroadcastEnums.EndType>
  activatedAt: string
  updatedAt?: string
  /** In the size "profileName=image-high". */
  thumbnailUrl?: string
  content?: ServerBroadcastContent | null
}

/** A broadcast as a whole: what it says, and whom it reaches. */
export interface BroadcastFullItem extends Omit<ServerBroadcastFullItem, 'content'> {
  content: BroadcastContent | null
}

export interface ServerBroadcastFullItem {
  id: string
  /** How it starts. Lists call it `triggerType`. */
  type?: ValueOf<typeof BroadcastEnums.TriggerType>
  priority?: ValueOf<typeof BroadcastEnums.Priority>
  /** "Active" while it runs. */
  runningStatus?: string
  content?: ServerBroadcastContent | null
  deviceTargetConfiguration?: DeviceTargetConfiguration | null
  userTargetConfiguration?: UserTargetConfiguration | null
}

export interface DeviceTargetConfiguration {
  rules?: RulesCriteria | null
  displayOptions?: { mode?: ValueOf<typeof BroadcastEnums.DisplayMode> } | null
}

export interface UserTargetConfiguration {
  rules?: RulesCriteria | null
  displayOptions?: {
    employeeApp?: BroadcastOutlet & { mode?: ValueOf<typeof BroadcastEnums.DisplayMode> }
    enterpriseMessenger?: BroadcastOutlet
    email?: BroadcastOutlet
    sms?: BroadcastOutlet
  } | null
}

/** One way in which people hear of it. */
export interface BroadcastOutlet {
  enabled?: boolean
  /** What some services call it. */
  isEnabled?: boolean
}

/** What a broadcast says: a text, with contents of the library or a channel. */
export interface BroadcastContent extends ContentDetails {
  media?: BroadcastMedia[]
  channel?: Channel
}

export interface ServerBroadcastContent extends ContentDetails {
  media?: BroadcastMedia[]
  /** What some services call them. */
  mediaContentItems?: BroadcastMedia[]
  channel?: ServerChannel
}

interface ContentDetails {
  contentType: ValueOf<typeof BroadcastEnums.ContentType>
  title?: string
  /** Markup. */
  message?: string
  channelId?: string
  channelType?: string
  iconColor?: string
}

interface BroadcastMedia {
  contentId: string
  /** An image when it is missing or "Undefined". */
  contentType?: string
  thumbnailUrl?: string
}
