import type { Channel, ServerChannel } from '~/data/channels/channel'
import type { RulesCriteria } from '~/data/targets/target-rules'
import type { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { BroadcastEnd, BroadcastSchedule, ServerBroadcastSchedule } from './broadcast-schedule'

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

/** A broadcast as a whole: what it says, whom it reaches, and when. */
export interface BroadcastFullItem extends Omit<ServerBroadcastFullItem, 'content' | 'schedule'> {
  content: BroadcastContent | null
  schedule: BroadcastSchedule | null
}

export interface ServerBroadcastFullItem {
  id: string
  /** Where it belongs. Whoever may do something there may do it with the broadcast. */
  networkId?: string
  /** How it starts. Lists call it `triggerType`. */
  type?: ValueOf<typeof BroadcastEnums.TriggerType>
  priority?: ValueOf<typeof BroadcastEnums.Priority>
  /** "Active" while it runs. */
  runningStatus?: string
  lifeCycleStatus?: ValueOf<typeof BroadcastEnums.LifeCycleStatus>
  /** What the signed-in person may do with it. Public links don't say so. */
  allowedOperations?: readonly string[]
  content?: ServerBroadcastContent | null
  deviceTargetConfiguration?: DeviceTargetConfiguration | null
  userTargetConfiguration?: UserTargetConfiguration | null
  /** Chats, which other clients have chosen. It goes back as it came. */
  enterpriseMessengerTargetConfiguration?: object | null
  apiTriggerConfiguration?: ApiTriggerConfiguration | null
  /** For `type` "Immediate". */
  immediateEnd?: BroadcastEnd | null
  /** For `type` "Schedule". */
  schedule?: ServerBroadcastSchedule | null
  createdAt?: string
  createdByUserId?: string
  updatedAt?: string
}

/** What its public links want of whoever opens them. */
export interface ApiTriggerConfiguration {
  /** A login. */
  isTokenRequired?: boolean
  isPasscodeRequired?: boolean
  passcode?: string | null
}

export interface DeviceTargetConfiguration {
  rules?: RulesCriteria | null
  displayOptions?: { mode?: ValueOf<typeof BroadcastEnums.DisplayMode> } | null
}

export interface UserTargetConfiguration {
  rules?: RulesCriteria | null
  displayOptions?: UserDisplayOptions | null
}

/** The ways in which people hear of it. */
export interface UserDisplayOptions {
  employeeApp?: BroadcastOutlet & { mode?: ValueOf<typeof BroadcastEnums.DisplayMode> }
  enterpriseMessenger?: BroadcastOutlet
  email?: BroadcastOutlet
  sms?: BroadcastOutlet
}

export interface BroadcastOutlet {
  enabled?: boolean
  /** What connectors call it. The mapper reads either and writes both, so `enabled` is enough. */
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

export interface BroadcastMedia {
  contentId: string
  /** An image when it is missing or "Undefined". */
  contentType?: string
  thumbnailUrl?: string
  /** Its record in the library, where source objects were asked for. */
  content?: { id?: string; name?: string; type?: string | number } | null
}
