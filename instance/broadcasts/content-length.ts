/*
 * Works out how long a broadcast's content takes, from its channel or else from its media.
 */
import type { Data } from '../core/data'
import { durationOf, playlistOf } from '../playlists/playlist-items'
import type { Broadcast } from './broadcast'

/** How long it takes to see all of it once, in milliseconds. */
export function lengthOfContent({ media = [], channelId }: Broadcast['content'], data: Data): number {
  const channel = data.channels.find(channelId)
  // A channel that is found counts instead of the media. Its items come in seconds.
  const played = channel
    ? playlistOf(channel, { data }).map((item) => durationOf(item, channel) * 1000)
    : media.map(({ contentId }) => data.contents.find(contentId)?.nativeDuration ?? 0)
  // Whatever has no length counts as ten seconds: a film of 15,000 and a picture make 25,000.
  // Without anything to play it is 10,000.
  return played.reduce((sum, length) => sum + (length || aPicture), 0) || aPicture
}

const aPicture = 10_000
