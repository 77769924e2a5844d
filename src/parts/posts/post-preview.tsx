import { createContext, type MouseEvent, type ReactNode, use, useState } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { getPostHref } from '~/data/posts/post-links'
import { MaybeLink } from '~/kit/buttons/maybe-link'
import { Pressable } from '~/kit/buttons/pressable'
import { findScreen } from '~/parts/screens/load-screen'
import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import { useOpening } from '~/kit/overlays/use-opening'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** A post over the page that people are on. */
    postPreviewModal: { show: boolean; postId: string; postType: FeedPost['postType']; onClose(): void }
  }
}

type OpenPreview = (post: FeedPost) => void
const PreviewContext = createContext<OpenPreview | undefined>(undefined)

/** A page on which posts open over what people are reading. */
export function PostPreviewPlace({ children }: { children: ReactNode }) {
  const [post, setPost] = useState<FeedPost>()
  const { isOpen, open, setIsOpen } = useOpening(() => findScreen('postPreviewModal').load())
  const openPreview = (chosen: FeedPost) => {
    setPost(chosen)
    void open()
  }
  return (
    <PreviewContext value={openPreview}>
      {children}
      {isOpen && post && (
        <ScreenBundleHost
          name="postPreviewModal"
          props={{ show: true, postId: post.id, postType: post.postType, onClose: () => setIsOpen(false) }}
        />
      )}
    </PreviewContext>
  )
}

interface OpenerProps {
  post: FeedPost
  className: string
  children: ReactNode
}

/** Opens a post over the page, or leads to its own. Without a screen for either it is only its words. */
export function PostOpener({ post, className, children }: OpenerProps) {
  const openPreview = use(PreviewContext)
  const href = getPostHref(post)
  if (openPreview && !href) {
    return (
      <Pressable className={className} onClick={() => openPreview(post)}>
        {children}
      </Pressable>
    )
  }
  const preview = (event: MouseEvent) => {
    // In another tab or window it has a page of its own.
    if (!openPreview || event.metaKey || event.ctrlKey || event.shiftKey || event.altKey) return
    event.preventDefault()
    openPreview(post)
  }
  return (
    <MaybeLink href={href} className={className} onClick={preview}>
      {children}
    </MaybeLink>
  )
}
