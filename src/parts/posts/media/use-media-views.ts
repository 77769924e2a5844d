import { useCallback, useEffect, useRef } from 'react'
import { postUsage } from '~/data/posts/post-usage'

/**
 * Counts what people look at, large, and for how long. Call `look` with each picture or film that they come to, and
 * without one when they leave; of a film, `play` hears how much of it has played.
 */
export function useMediaViews(postId: string) {
  const view = useRef<{ id: string; since: number; played?: number }>(undefined)
  const look = useCallback(
    (id?: string) => {
      const last = view.current
      view.current = id === undefined ? undefined : { id, since: Date.now() }
      if (!last) return
      const viewDuration = Math.round((Date.now() - last.since) / 1000)
      postUsage.recordMediaOpen({ postId, mediaContentId: last.id, viewDuration, played: last.played })
    },
    [postId],
  )
  // Somebody may leave the page with the lightbox open.
  useEffect(() => () => look(), [look])

  const play = useCallback((share: number) => {
    if (view.current) view.current.played = Math.max(view.current.played ?? 0, share)
  }, [])
  return { look, play }
}
