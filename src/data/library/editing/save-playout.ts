import { playlistHelper } from '~/data/playlists/playlist-helper'
import { playlistService } from '~/data/playlists/playlist-service'
import type { PlayoutProperty } from '~/data/playlists/playout-property'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { EditedChannel, PlayoutRecord } from './content-editing'

/** Only playlists know how their contents play. A part that nobody has changed may be missing. */
export async function savePlayoutProperties(
  channel: EditedChannel,
  { schedule, displayProperties }: PlayoutRecord,
): Promise<void> {
  const { type, id, playlistItem } = channel
  if (type !== RAZEnums.ChannelType.Playlist || !playlistItem) return
  const own = playlistItem.playoutProperties ?? {}
  await playlistService.updateItemPlayout(id, playlistItem.id, {
    before: toPlayoutProperty(own),
    after: toPlayoutProperty({
      schedule: schedule ?? own.schedule,
      displayProperties: displayProperties ?? own.displayProperties,
    }),
  })
}

/** As playlists store it. */
export const toPlayoutProperty = ({ schedule, displayProperties }: PlayoutRecord): PlayoutProperty =>
  playlistHelper.joinPlayoutProperties({ schedule: schedule ?? {}, displayProperties: displayProperties ?? {} })
