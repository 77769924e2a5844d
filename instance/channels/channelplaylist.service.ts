import type { NewPlaylistSource, Playlist } from '~/data/playlists/playlist'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService } from '../core/service'
import { findChannel } from './channels'

/** How long a post is on screen, in seconds. */
const postDuration = 8

export const service = defineService({
  operations: {
    /** A source is a content, or a folder with all that is ever put into it. */
    'POST /:id/sources': (call) => {
      const { id } = findChannel(call.params.id, RAZEnums.ChannelType.Playlist, call)
      if (!hasRight(call.me, `channels.channel.${id}.rw`)) throw new Refusal(403)
      const { contents, folders } = call.data
      const withChannel = ({ channelIds = [] }: { channelIds?: string[] }) => [...new Set([...channelIds, id])]
      for (const { contentId, folderId } of call.body<NewPlaylistSource[]>()) {
        if (contentId) contents.change(contentId, { channelIds: withChannel(contents.get(contentId)) })
        else if (folderId) folders.change(folderId, { channelIds: withChannel(folders.get(folderId)) })
      }
    },
    /** A playlist plays the posts of its channel. */
    'GET /:id': (call): Playlist => {
      const { id, name, deviceTemplate, updatedAt } = findChannel(call.params.id, RAZEnums.ChannelType.Playlist, call)
      const totalItems = call.data.posts
        .all()
        .filter(({ feedIds, status }) => feedIds.includes(id) && status === 'Published').length
      return {
        id,
        name,
        updatedAt,
        theme: 'Undefined',
        totalItems,
        totalDuration: totalItems * postDuration,
        deviceTemplate,
      }
    },
  },
})
