import { type ReactNode, useEffect } from 'react'
import { postUsage } from '~/data/posts/post-usage'
import { useInViewport } from '~/kit/layout/use-in-viewport'

interface Props {
  postId: string
  className?: string
  children: ReactNode
}

/** So long somebody has a post before them until it counts as seen. */
const readingTime = 1000

/** Tells those who write posts that somebody has had this one before them. */
export function PostImpressionTracker({ postId, className, children }: Props) {
  const { ref, isInViewport } = useInViewport(0.1)
  useEffect(() => {
    if (!isInViewport || postUsage.hasSeen(postId)) return
    const timer = setTimeout(() => postUsage.recordImpression(postId), readingTime)
    return () => clearTimeout(timer)
  }, [isInViewport, postId])
  return (
    <div ref={ref} className={className}>
      {children}
    </div>
  )
}
