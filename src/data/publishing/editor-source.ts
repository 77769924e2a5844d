import type { Channel, ChannelGroup } from '~/data/channels/channel'

/** What a publishing editor is about: something that is published, or somebody or something that is reached. */
export type PublishingEditorSource = PublishedSource | ReachedSource

/** A channel or a group of them, as it was last read. */
export type PublishedSource =
  | { id: string; type: 'channel'; sourceObj: Channel }
  | { id: string; type: 'channelgroup'; sourceObj: ChannelGroup }

export interface ReachedSource {
  id: string
  type: 'device' | 'devicegroup' | 'user' | 'usergroup' | 'network'
  name?: string
  /** Of a device that shows only what its administrators have assigned to it, and that channel. */
  singleChannel?: boolean
  channelId?: string
  /** Where that device is, and what people read while they choose a channel for it. */
  networkId?: string
  selectChannelOptions?: { title: string }
}

export const isPublishedSource = (source: PublishingEditorSource): source is PublishedSource =>
  source.type === 'channel' || source.type === 'channelgroup'
