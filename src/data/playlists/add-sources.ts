import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { isJustMade, saveOnce } from '~/platform/requests/lost-answers'
import type { NewPlaylistSource } from './playlist'
import { playlistService } from './playlist-service'

interface Addition {
  channelId: string
  sources: readonly NewPlaylistSource[]
}

/** Adds contents and folders to a playlist, and not again when only the answer got lost. */
export const addSourcesOnce = saveOnce(
  ({ channelId, sources }: Addition) => playlistService.createPlaylistSources(channelId, sources),
  findAdded,
)

/** They come with one request, so all of them are there, or none. */
async function findAdded({ channelId, sources }: Addition): Promise<true | undefined> {
  const ofFolders = { type: RAZEnums.PlaylistSourceType.Folder, pending: true }
  const [items, { items: folders }] = await Promise.all([
    playlistService.getAllPlaylistItems(channelId),
    playlistService.getPlaylistSources(channelId, criteriaHelper.withFilters({ maxResults: -1 }, ofFolders)),
  ])
  const isAdded = (source: NewPlaylistSource) => {
    const isThere = ({ zoneId }: { zoneId?: string }) => !source.zoneId || source.zoneId === zoneId
    return source.folderId
      ? folders.some((folder) => folder.folderId === source.folderId && isThere(folder))
      : items.some(
          (item) =>
            (source.contentId ? item.contentId === source.contentId : item.name === source.name) &&
            isThere(item) &&
            isJustMade({ createdAt: item.created }),
        )
  }
  return sources.every(isAdded) || undefined
}
