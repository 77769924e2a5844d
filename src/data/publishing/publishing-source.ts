import type { Channel, ChannelGroup, ServerChannel, ServerChannelGroup } from '~/data/channels/channel'

/** A channel or channel group that is published somewhere. */
export interface PublishingSource extends SourceDetails {
  /** Only for a channel, and when the records were asked for with "includesourceobject". */
  channel: Channel | null
  /** Likewise, for a channel group. */
  channelGroup: ChannelGroup | null
  /** The groups through which it is published. */
  memberOf: MemberOf[]
}

export interface ServerPublishingSource extends SourceDetails {
  channel?: ServerChannel | null
  channelGroup?: ServerChannelGroup | null
  memberOf?: MemberOf[]
}

type MemberOf = Omit<SourceDetails, 'inherited'>

interface SourceDetails {
  /** Of the channel, or of the group. */
  channelId: string
  name: string
  sourceType: string
  createDate?: string
  updateDate?: string
  /** 1 appends to what a display already plays. */
  publishingRule?: number
  inherited?: boolean
}
