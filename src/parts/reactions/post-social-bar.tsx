import { useState } from 'react'
import { isSwitchedOn, type SettingEntry } from '~/data/feeds/feed-configuration'
import type { FeedPost } from '~/data/posts/post'
import { postClient } from '~/data/posts/post-client'
import { getPostShareLink } from '~/data/posts/post-links'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { useReactionsSummary, useRemoveReaction, useUpdateReaction } from '~/parts/posts/cache/reactions'
import * as styles from './post-social-bar.css'
import { countReactions } from './reaction-options'
import { ReactionsAvatarStack } from './reactions-avatar-stack'
import { ReactionsModal } from './reactions-modal'
import { sharePost } from './share-post'
import { SocialActionsBar } from './social-actions-bar'

export interface PostSocialBarProps {
  post: FeedPost
  /** "default" in a card, "wide" below a post in full. */
  layoutMode?: 'default' | 'wide'
  isReadOnly?: boolean
  showReactionsAvatarStack?: boolean
  titleSize?: 'medium' | 'large'
  /** Somebody wants to write a comment. */
  onComment?(): void
  /** Somebody wants to read them. */
  onCounterClick?(): void
}

/** Liking, commenting and sharing a post, as far as its settings allow it. Needs the cache of mounted screens. */
export function PostSocialBar({
  post,
  layoutMode = 'default',
  isReadOnly = false,
  showReactionsAvatarStack = false,
  titleSize = 'medium',
  onComment,
  onCounterClick,
}: PostSocialBarProps) {
  const { id: contentId, configuration, commentSummary, statistics, postType } = post
  const reactionsSummary = useReactionsSummary({ contentId, reactionsSummary: post.reactionSummary })
  const react = useReact({ contentId, reactionsEndPoint: postClient.getPostReactionsEndpoint(contentId) })
  const [isListOpen, setIsListOpen] = useState(false)
  const openList = () => setIsListOpen(true)

  const hasReactions = isAllowed(configuration?.reaction)
  const hasComments = isAllowed(configuration?.comment)
  const canShare = isAllowed(configuration?.share) && getPostShareLink(post) !== null
  return (
    <div className={styles.place[isReadOnly ? 'default' : layoutMode]}>
      <SocialActionsBar
        layoutMode={layoutMode}
        isReadOnly={isReadOnly}
        reactionsSummary={hasReactions ? reactionsSummary : { currentUserReaction: '', counters: [] }}
        isQuestion={postType === FeedEnums.PostType.Question}
        numberOfComments={commentSummary?.totalCount}
        // Whoever sees it is one.
        numberOfImpressions={layoutMode === 'wide' ? statistics?.impressionCount || 1 : 0}
        onReaction={hasReactions ? react : undefined}
        onComment={hasComments ? onComment : undefined}
        onShare={canShare ? () => void sharePost(post) : undefined}
        onOpenReactionsModal={openList}
        onCommentsCounterClick={hasComments ? onCounterClick : undefined}
      />
      {showReactionsAvatarStack && hasReactions && (
        <ReactionsAvatarStack
          contentId={contentId}
          total={countReactions(reactionsSummary.counters)}
          titleSize={titleSize}
          onMoreButtonClick={openList}
        />
      )}
      <ReactionsModal
        contentId={contentId}
        counters={reactionsSummary.counters}
        show={isListOpen}
        onClose={() => setIsListOpen(false)}
      />
    </div>
  )
}

/** Servers that say nothing about it allow it. */
export const isAllowed = (setting: SettingEntry | undefined): boolean => setting === undefined || isSwitchedOn(setting)

/** Sets the person's reaction to a post or a comment; an empty one takes it back. */
export function useReact(target: Parameters<ReturnType<typeof useRemoveReaction>['mutate']>[0]) {
  const update = useUpdateReaction()
  const remove = useRemoveReaction()
  return (reaction: string) => (reaction ? update.mutate({ ...target, reaction }) : remove.mutate(target))
}
