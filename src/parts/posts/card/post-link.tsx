import type { MouseEvent, ReactNode } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { type FeedContext, getPostHref } from '~/data/posts/post-links'
import { openPost } from '~/data/posts/post-viewer'
import { MaybeLink } from '~/kit/buttons/maybe-link'

interface Props {
  post: FeedPost
  feedContext?: FeedContext
  children: ReactNode
}

/** A plain tap opens the post over the list; in a tab of its own it has its page. */
export function PostLink({ post, feedContext, children }: Props) {
  const open = (event: MouseEvent) => {
    if (event.metaKey || event.ctrlKey || event.shiftKey || event.altKey) return
    event.preventDefault()
    void openPost(post, feedContext)
  }
  return (
    <MaybeLink href={getPostHref(post, feedContext)} onClick={open}>
      {children}
    </MaybeLink>
  )
}
