import type { Channel } from '~/data/channels/channel'
import { publicChannelService } from '~/data/channels/public-channel-service'
import { translateContentType } from '~/data/library/labels'
import type { Playlist, PlaylistItem } from '~/data/playlists/playlist'
import { playlistService } from '~/data/playlists/playlist-service'
import { getPlayout, getPlayState, type Playout } from '~/data/playlists/playout'
import { criteriaHelper } from '~/platform/requests/criteria'
import { getContentPreviewUrl } from '~/platform/requests/media-addresses'
import { serviceUtils } from '~/platform/requests/service-utils'
import { readableName } from '~/platform/texts/names'

/** Something that a playlist plays these days, with what applies to it in the end. */
export interface PreviewItem extends PlaylistItem {
  playout: Playout
  /** The small type word: "video". */
  word: string
  /** As large as a display. */
  pictureUrl?: string
}

/** What people know it by. A post may have only a text. */
export const titleOfItem = ({ name, contentDescription }: Pick<PreviewItem, 'name' | 'contentDescription'>): string =>
  readableName(name || contentDescription)

/**
 * What displays would play one after the other, without what is switched off, over, or still to come. Hours and weekdays
 * don't count, so that people can look at the lunch menu in the morning.
 */
export async function readPreviewItems(
  { id, origin, defaultPlayout }: Pick<Channel, 'id' | 'origin' | 'defaultPlayout'>,
  playlist?: Pick<Playlist, 'defaultPlayout' | 'deviceTemplate'>,
  zoneIds?: readonly string[],
): Promise<PreviewItem[]> {
  const read = origin ? publicChannelService.getPlaylistItems : playlistService.getPlaylistPreview
  const criteria = criteriaHelper.withFilters({ maxResults: largestRequest }, { zoneIds: zoneIds?.join(',') })
  const { items } = await serviceUtils.getAllItemsPagedParallel(read, id, criteria)
  return items
    .filter(({ disabled }) => !disabled)
    .map((item) => toPreviewItem(item, playlist ?? { defaultPlayout }))
    .filter(({ playout }) => getPlayState(playout.schedule) === 'playing')
}

/** All at once would be slow, and one after the other too. */
const largestRequest = 500

export const toPreviewItem = (
  item: PlaylistItem,
  playlist: Pick<Playlist, 'defaultPlayout' | 'deviceTemplate'>,
): PreviewItem => ({
  ...item,
  playout: getPlayout(item, {
    zone: playlist.deviceTemplate?.zones.find(({ zoneId }) => zoneId === item.zoneId),
    channel: playlist,
  }),
  word: translateContentType(item.type).stringValue,
  pictureUrl: getContentPreviewUrl(item.contentId, 'High', item.contentUpdatedAt),
})
