import type { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { BroadcastContent, BroadcastFullItem } from './broadcast'
import type { BroadcastSchedule } from './broadcast-schedule'

/** A broadcast as it is sent. It replaces the whole record. */
export interface BroadcastRequest extends Pick<
  BroadcastFullItem,
  | 'type'
  | 'priority'
  | 'networkId'
  | 'deviceTargetConfiguration'
  | 'userTargetConfiguration'
  | 'enterpriseMessengerTargetConfiguration'
  | 'apiTriggerConfiguration'
  | 'immediateEnd'
> {
  content: BroadcastContentRequest
  schedule?: BroadcastSchedule | null
}

export interface BroadcastContentRequest {
  contentType: ValueOf<typeof BroadcastEnums.ContentType>
  title?: string
  message?: string
  media?: BroadcastMediaRequest[]
  channelId?: string
}

/** A content of the library, or a file that somebody has just uploaded. */
export interface BroadcastMediaRequest {
  contentId?: string
  workspaceUrl?: string
}

/** A stored broadcast as it would have to be sent to stay as it is. */
export function toBroadcastRequest(broadcast: BroadcastFullItem): BroadcastRequest {
  const { type, priority, networkId, content, immediateEnd, schedule, apiTriggerConfiguration } = broadcast
  return {
    type,
    priority,
    content: toContentRequest(content),
    networkId,
    deviceTargetConfiguration: broadcast.deviceTargetConfiguration ?? null,
    userTargetConfiguration: broadcast.userTargetConfiguration ?? null,
    enterpriseMessengerTargetConfiguration: broadcast.enterpriseMessengerTargetConfiguration ?? null,
    apiTriggerConfiguration,
    ...(type === 'Immediate' && { immediateEnd }),
    ...(type === 'Schedule' && { schedule }),
  }
}

function toContentRequest(content: BroadcastContent | null): BroadcastContentRequest {
  const { contentType = 'Text', title, message, media, channelId } = content ?? {}
  return {
    contentType,
    title,
    ...(message && { message }),
    ...(contentType === 'Media' && { media: media?.map(({ contentId }) => ({ contentId })) ?? [] }),
    ...(contentType === 'Channel' && { channelId }),
  }
}
