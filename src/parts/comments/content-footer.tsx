import { type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import type { FeedPost } from '~/data/posts/post'
import type { PostPlace } from '~/data/posts/post-viewer'
import { isAllowed, PostSocialBar } from '~/parts/reactions/post-social-bar'
import { CommentSection, type CommentSectionHandle } from './comment-section'
import * as styles from './content-footer.css'
import { ContentNavigation, type NeighbourContent } from './content-navigation'

/** It opens where a link or a button led to: `readPostPlace` finds that in an address. */
interface Props extends PostPlace {
  post: FeedPost
  previousContent?: NeighbourContent
  nextContent?: NeighbourContent
  titleSize?: 'medium' | 'large'
  showReactionsAvatarStack?: boolean
  /** For "Go to answer". */
  ref?: Ref<CommentSectionHandle>
}

/** What stands below every post in full: the way to its neighbours, its reactions and its comments. */
export const ContentFooter = (properties: Props) => <Footer key={properties.post.id} {...properties} />

function Footer({
  post,
  previousContent,
  nextContent,
  titleSize,
  showReactionsAvatarStack,
  scrollTo,
  commentId,
  ref,
}: Props) {
  const bar = useRef<HTMLDivElement>(null)
  const comments = useRef<CommentSectionHandle>(null)
  useImperativeHandle(ref, () => ({
    write: () => comments.current?.write(),
    show: (id) => comments.current?.show(id),
  }))
  useEffect(() => {
    // Newer browsers answer a promise, which isn't for React.
    if (scrollTo === 'reactions') void bar.current?.scrollIntoView({ block: 'center' })
    else if (scrollTo || commentId) comments.current?.show(commentId)
    if (scrollTo === 'commentField') comments.current?.write()
  }, [scrollTo, commentId])

  return (
    <footer className={styles.footer}>
      <ContentNavigation previousContent={previousContent} nextContent={nextContent} />
      <div ref={bar}>
        <PostSocialBar
          post={post}
          layoutMode="wide"
          titleSize={titleSize}
          showReactionsAvatarStack={showReactionsAvatarStack}
          onComment={() => comments.current?.write()}
          onCounterClick={() => comments.current?.show()}
        />
      </div>
      {isAllowed(post.configuration?.comment) && (
        <CommentSection ref={comments} post={post} titleSize={titleSize} isAwaited={Boolean(scrollTo || commentId)} />
      )}
    </footer>
  )
}
