import type { NewChannel } from './channel'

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
  /** Null until somebody has written one. */
  uri: string | null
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

/** What can be changed of a live channel. */
export type LiveChannelChanges = Partial<
  Omit<LiveChannelDetails, 'id' | 'accountId'> & { streams: LiveStream[] } & Omit<NewChannel, 'accountId'>
>

/** Who sells programme guides. */
export interface EpgProvider {
  id: string
  name: string
}

/** One station's guide. Stations are known by their id. */
export interface EpgSource {
  id: string
  name: string
}
