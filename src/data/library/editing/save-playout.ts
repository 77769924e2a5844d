import { playlistHelper, writePlayout } from '~/data/playlists/playlist-helper'
import { playlistService } from '~/data/playlists/playlist-service'
import type { PlayoutProperty } from '~/data/playlists/playout-property'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { EditedChannel, PlayoutRecord } from './content-editing'

/** Only playlists know how their contents play. */
export async function savePlayoutProperties(channel: EditedChannel, playoutProperties: PlayoutRecord): Promise<void> {
  const { type, id, playlistItem } = channel
  if (type !== RAZEnums.ChannelType.Playlist || !playlistItem) return
  const own = playlistItem.playoutProperties
  // The server replaces all of it, so the part that nobody has changed goes along.
  const playout = toPlayoutProperty({
    schedule: playoutProperties.schedule ?? own?.schedule,
    displayProperties: playoutProperties.displayProperties ?? own?.displayProperties,
  })
  await playlistService.updatePlaylistItems(id, [{ id: playlistItem.id, playoutSchedule: writePlayout(playout) }])
}

/** As playlists store it. */
export const toPlayoutProperty = ({ schedule, displayProperties }: PlayoutRecord): PlayoutProperty =>
  playlistHelper.joinPlayoutProperties({ schedule: schedule ?? {}, displayProperties: displayProperties ?? {} })
