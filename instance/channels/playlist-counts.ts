import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Data } from '../core/data'
import type { Channel } from './channel'

/** How long a post is on screen, in seconds. */
const postDuration = 8

/** What lists say about a playlist. It plays the posts of its channel. */
export function countInPlaylist({ id, type }: Channel, data: Data) {
  if (type !== RAZEnums.ChannelType.Playlist) return {}
  const totalitems = data.posts
    .all()
    .filter(({ feedIds, status }) => feedIds.includes(id) && status === 'Published').length
  return { totalitems, totalduration: totalitems * postDuration }
}
