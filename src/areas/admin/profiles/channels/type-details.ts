import type { Channel } from '~/data/channels/channel'
import { readChannelType } from '~/data/channels/labels'
import type { LiveStream } from '~/data/channels/live-channel'
import { liveChannelService } from '~/data/channels/live-channel-service'
import type { Playlist } from '~/data/playlists/playlist'
import { playlistService } from '~/data/playlists/playlist-service'
import { RAZEnums } from '~/platform/enums/raz-enums'

const { ChannelType, ThemeType } = RAZEnums

/** What only channels of one type have. */
export interface TypeDetails {
  playlist?: PlaylistDetails
  streams?: LiveStream[]
}

export interface PlaylistDetails {
  /** The items and seconds are those of the default one. */
  hasZones: boolean
  isMultizone: boolean
  totalItems: number
  totalDuration: number
  theme: string
}

export function readTypeDetails({ id, type }: Channel): PromiseLike<TypeDetails> {
  const name = readChannelType(type)
  if (name === ChannelType.Playlist)
    return playlistService.getPlaylistChannel(id).map((playlist) => ({ playlist: describe(playlist ?? {}) }))
  if (name === ChannelType.Live)
    return liveChannelService.getLiveChannel(id).map((channel) => ({ streams: channel?.streams ?? [] }))
  return Promise.resolve({})
}

function describe({ deviceTemplate, theme, ...whole }: Partial<Playlist>): PlaylistDetails {
  const zones = deviceTemplate?.zones
  const { totalItems = 0, totalDuration = 0 } = zones ? (zones.find(({ isDefault }) => isDefault) ?? {}) : whole
  return {
    hasZones: zones !== undefined,
    isMultizone: deviceTemplate !== undefined,
    totalItems,
    totalDuration,
    theme: !theme || theme === 'Undefined' ? ThemeType.Feed : theme,
  }
}
