import { createContext, use } from 'react'
import type { Channel } from '~/data/channels/channel'
import { onChannelChange } from '~/data/channels/channel-events'
import { channelService } from '~/data/channels/channel-service'
import type { SignsChannel } from '~/data/channels/signs-channel'
import { signsChannelService } from '~/data/channels/signs-channel-service'
import type { Playlist } from '~/data/playlists/playlist'
import { playlistService } from '~/data/playlists/playlist-service'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { createOpenRecord, type OpenRecord } from '~/parts/editing/open-record'

/** The channel whose editor is open, for all of its tabs. */
export interface OpenChannel {
  id: string
  channel: OpenRecord<Channel>
  /** What only playlists have, and only advanced channels. The editor of the type reads it. */
  playlist: OpenRecord<Playlist>
  signs: OpenRecord<SignsChannel>
}

export function createOpenChannel(id: string): OpenChannel {
  const watch = (onChange: () => void) => onChannelChange(ConsoleEventEnums.Channels.ChannelUpdate, id, onChange)
  return {
    id,
    channel: createOpenRecord(() => channelService.getChannel(id), watch),
    playlist: createOpenRecord(() => playlistService.getPlaylistChannel(id), watch),
    signs: createOpenRecord(() => signsChannelService.getSignsChannel(id), watch),
  }
}

export const OpenChannelContext = createContext<(OpenChannel & { shown: Channel }) | undefined>(undefined)

/**
 * For the tabs of the editor, which come once the channel has been read: `shown` is how it is now. What watches
 * the others has to be an `observer`.
 */
export function useOpenChannel(): OpenChannel & { shown: Channel } {
  const open = use(OpenChannelContext)
  if (!open) throw new Error('This belongs to the editor of a channel.')
  return open
}
