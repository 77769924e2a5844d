import type { Channel } from '~/data/channels/channel'
import { clmLibraryService } from '~/data/library/clm-library-service'
import { pagesHelper } from '~/data/pages/pages-helper'
import type { FullZone } from '~/data/playlists/device-template'
import type { Playlist, PlaylistItem } from '~/data/playlists/playlist'
import { playlistHelper } from '~/data/playlists/playlist-helper'
import { quickPostHelper } from '~/data/posts/quick-post-helper'
import { FeedEnums } from '~/platform/enums/feed-enums'
import type { ValueOf } from '~/platform/enums/value-of'

interface Place {
  channel: Pick<Channel, 'id' | 'name' | 'type'>
  playlist: Pick<Playlist, 'deviceTemplate'> | undefined
  /** Nothing for a channel that has only one list. */
  zone?: Pick<FullZone, 'zoneId' | 'name'>
  /** For a zone that always shows the same content, nobody has to say when, how often or how it comes. */
  isSingle?: boolean
}

/**
 * Opens something that a playlist shows, to be changed: a post where posts are written, all else in the library's editor.
 * Settles however that ends, with "delete" for a content that is gone from the library.
 */
export async function openItem(item: PlaylistItem, { channel, playlist, zone, isSingle }: Place): Promise<unknown> {
  const postId = item.isPost && item.metadata.find(({ key }) => key === 'PostId')?.value
  if (postId) return openPost(postId, readPostType(item.subType))

  const { playoutSchedule, inheritedPlayoutProperties: inherited } = item
  return clmLibraryService.openContentEditor({
    content: { id: item.contentId, name: item.name },
    channel: {
      id: channel.id,
      name: channel.name,
      type: channel.type,
      zoneId: zone?.zoneId,
      zoneName: zone?.name,
      deviceTemplate: playlist?.deviceTemplate,
      playlistItem: { ...item, playoutProperties: playlistHelper.convertItemPlayoutProperties(playoutSchedule) },
      playoutProperties: inherited && playlistHelper.convertItemPlayoutProperties(inherited),
    },
    options: {
      zonesDropdownOptions: { isDisabled: true, zoneId: zone?.zoneId },
      ...(isSingle && {
        playoutPropertiesOptions: { hideTransition: true, hideFrequency: true, hideScheduling: true },
      }),
    },
  })
}

/** Nothing to hear from somebody who changes their mind. */
const openPost = (postId: string, type: PostType): Promise<unknown> =>
  type === FeedEnums.PostType.Story
    ? Promise.resolve(pagesHelper.openCreateOrStoryPage({ id: postId }))
    : quickPostHelper.openEditPostModal(postId, type).catch(() => undefined)

type PostType = ValueOf<typeof FeedEnums.PostType>
const readPostType = (word: string | undefined): PostType =>
  Object.values(FeedEnums.PostType).find((type) => type === word) ?? FeedEnums.PostType.Undefined
