import type { PlaylistPendingPost } from '~/data/playlists/playlist'
import { playlistService } from '~/data/playlists/playlist-service'
import { latest } from '~/platform/requests/task'

const pause = 5000

interface Watching {
  channelId: string
  onChange: (posts: readonly PlaylistPendingPost[]) => void
  /** All that were on their way have become items. */
  onArrival: () => void
}

/** Follows posts on their way into a playlist. Answers how to look at once, and how to stop. */
export function watchPendingPosts({ channelId, onChange, onArrival }: Watching) {
  const ask = latest(() => playlistService.getPlaylistPendingPosts(channelId))
  let timer = 0
  let waiting = 0
  let hasEnded = false

  function check(): void {
    clearTimeout(timer)
    // A dialog may outlive the list from which it was opened.
    if (hasEnded) return
    ask().then(
      ({ items }) => {
        const haveArrived = waiting > 0 && items.length === 0
        waiting = items.length
        onChange(items)
        if (haveArrived) onArrival()
        if (waiting > 0) checkLater()
      },
      // The line may be back next time.
      checkLater,
    )
  }
  function checkLater(): void {
    timer = window.setTimeout(check, pause)
  }

  check()
  return {
    check,
    stop(): void {
      hasEnded = true
      clearTimeout(timer)
      ask.cancel()
    },
  }
}
