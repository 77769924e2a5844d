import type { Playlist } from '~/data/playlists/playlist'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { defineService } from '../core/service'
import { findChannel } from './channels'

/** How long a post is on screen, in seconds. */
const postDuration = 8

export const service = defineService({
  operations: {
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
