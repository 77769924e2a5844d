import { useCallback, useEffect, useRef } from 'react'
import { postUsage } from '~/data/posts/post-usage'

/**
 * Counts what people look at, large, and for how long. Call `look` with each picture or film that they come to, and
 * without one when they leave.
 */
export function useMediaViews(postId: string) {
  const view = useRef<{ id: string; since: number }>(undefined)
  const look = useCallback(
    (id?: string) => {
      const last = view.current
      view.current = id === undefined ? undefined : { id, since: Date.now() }
      if (!last) return
      const viewDuration = Math.round((Date.now() - last.since) / 1000)
      postUsage.recordMediaOpen({ postId, mediaContentId: last.id, viewDuration })
    },
    [postId],
  )
  // Somebody may leave the page with the lightbox open.
  useEffect(() => () => look(), [look])
  return look
}
