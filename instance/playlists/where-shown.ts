import type { Data } from '../core/data'
import type { Content } from '../library/content'
import { pathTo } from '../library/folder-tree'

/** The channels that play a content, by itself or with its folder. */
export function channelsWith({ id, folderId }: Pick<Content, 'id' | 'folderId'>, data: Data): string[] {
  const [own, ...around] = pathTo(folderId, data).map((folder) => folder.id)
  const playing = data.playlistSources
    .all()
    .filter(({ isWaiting }) => !isWaiting)
    .filter(
      (source) =>
        source.contentId === id ||
        (source.folderId && (source.folderId === own || (source.includeSubFolder && around.includes(source.folderId)))),
    )
  return [...new Set(playing.map(({ channelId }) => channelId))]
}
