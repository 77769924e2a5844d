import type { Content } from '~/data/library/content'
import type { Folder } from '~/data/library/library'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { formatScheduleDateRange } from '~/platform/time/schedules'
import type { NewPlaylistSource } from './playlist'
import { playlistService } from './playlist-service'

/** How something is to play. What isn't said is as the playlist has it. */
export interface PlayoutChoice {
  schedule?: Parameters<typeof formatScheduleDateRange>[0]
  [property: string]: unknown
}

type PlaylistItem = (
  | Pick<Content, '_dtoType' | 'id' | 'name'>
  | (Pick<Folder, '_dtoType' | 'id' | 'name' | 'libraryId'> & { filters?: object })
) & {
  accountId?: string
  playoutProperties?: PlayoutChoice
  /** Made only for this playlist. */
  isLocal?: boolean
}

export const playlistHelper = {
  /** Adds contents, and folders with whatever lies in them, all with one request. Nothing is sent for an empty list. */
  async addContentToPlaylist(
    channelId: string,
    items: readonly PlaylistItem[] | undefined,
    zoneId?: string,
  ): Promise<unknown> {
    if (!items?.length) return undefined
    return playlistService.createPlaylistSources(
      channelId,
      items.map((item) => makeSource(item, zoneId)),
    )
  },
}

function makeSource(item: PlaylistItem, zoneId: string | undefined): NewPlaylistSource {
  const { id, name, accountId, playoutProperties, isLocal } = item
  const schedule = playoutProperties?.schedule
  const shared = {
    name,
    accountId,
    playoutProperties: schedule
      ? { ...playoutProperties, schedule: { ...schedule, ...formatScheduleDateRange(schedule) } }
      : playoutProperties,
    ...(zoneId && { zoneId }),
  }
  const { Folder: FolderSource, Content: ContentSource } = RAZEnums.PlaylistSourceType
  if (item._dtoType === 'libraryFolder') {
    const { libraryId, filters } = item
    return { ...shared, type: FolderSource, libraryId, folderId: id, ...(filters && { filters: [filters] }) }
  }
  return { ...shared, type: ContentSource, ...(isLocal ? { isLocal, content: item } : { contentId: id }) }
}
