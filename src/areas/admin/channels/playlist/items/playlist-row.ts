import type { Channel } from '~/data/channels/channel'
import type { FullZone } from '~/data/playlists/device-template'
import type { Playlist, PlaylistItem } from '~/data/playlists/playlist'
import type { MenuGroup } from '~/kit/overlays/menu-entries'

/** The playlist of a channel, or what plays in one part of its screen. */
export interface PlaylistPart {
  channel: Channel
  /** As it was read last. */
  playlistChannel: Playlist
  /** None where there is only one. */
  zone?: FullZone
  /** Something has changed here, so the playlist has other counts and another `updatedAt`. Read it again. */
  onPlaylistChannelUpdate: () => void
}

export interface PlaylistRow extends PlaylistItem {
  /** Its place in the whole list, from 0. */
  _index: number
  readonly _ActionMenu: readonly MenuGroup[]
}
