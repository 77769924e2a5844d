/** What a live channel shows: streams from elsewhere, the first of them first. */
export interface LiveChannel extends LiveChannelDetails {
  streams: LiveStream[]
  /** The address of its public link; null without one. */
  sharing: { url: string | null }
  /** Where a channel of another account comes from. */
  origin: { url: string | null }
}

export interface ServerLiveChannel extends LiveChannelDetails {
  streams?: (LiveStream | Record<string, never>)[] | null
  sharing?: { url?: string | null } | null
  origin?: { url?: string | null } | null
}

export interface LiveStream {
  type: 'hls' | 'multicast' | 'other'
  label?: string
  uri: string
}

interface LiveChannelDetails {
  id: string
  name: string
  accountId?: string
  /** In the programme guide. */
  channelNumber?: string
  callLetters?: string
  /** The empty id for none. */
  epgProviderId?: string
  epgSourceId?: string
}
