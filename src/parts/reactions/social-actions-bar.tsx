import { MessageCircle, Share2 } from 'lucide-react'
import type { ReactionSummary } from '~/data/posts/post'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { countComments } from '~/parts/comments/count-comments'
import { formatCompactCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { barButton, look } from './reactions-button.css'
import type { LayoutMode } from './reactions-button'
import { ReactionsControl } from './reactions-control'
import { ReactionsCounter } from './reactions-counter'
import * as styles from './social-actions-bar.css'

interface Props {
  layoutMode: LayoutMode
  /** Only says how many. */
  isReadOnly?: boolean
  reactionsSummary: ReactionSummary
  /** Comments are answers. */
  isQuestion?: boolean
  numberOfComments?: number
  numberOfImpressions?: number
  /** Each action is there only with its handler. An empty reaction takes the person's back. */
  onReaction?(reaction: string): void
  onComment?(): void
  onShare?(): void
  /** Somebody wants to know who reacted. */
  onOpenReactionsModal?(): void
  onCommentsCounterClick?(): void
}

/** What people can do about a post or a comment, and what others have done. */
export function SocialActionsBar({
  layoutMode,
  isReadOnly = false,
  reactionsSummary: { counters, currentUserReaction },
  isQuestion = false,
  numberOfComments = 0,
  numberOfImpressions = 0,
  onReaction,
  onComment,
  onShare,
  onOpenReactionsModal,
  onCommentsCounterClick,
}: Props) {
  return (
    <div className={styles.bar[layoutMode]}>
      {!isReadOnly && onReaction && <ReactionsControl {...{ layoutMode, currentUserReaction, onReaction }} />}
      {!isReadOnly && onComment && (
        <ReplyButton layoutMode={layoutMode} icon={MessageCircle} onClick={onComment}>
          {isQuestion ? t('COMMON.SOCIAL.ANSWER', 'Answer') : t('COMMON.SOCIAL.COMMENT', 'Comment')}
        </ReplyButton>
      )}
      {!isReadOnly && onShare && (
        <button type="button" className={look[layoutMode]} onClick={onShare} aria-label={shareLabel()}>
          <Icon path={Share2} />
          {layoutMode === 'wide' && <span className={styles.roomyLabel}>{shareLabel()}</span>}
        </button>
      )}
      <span className={isReadOnly ? styles.together : styles.counters[layoutMode]}>
        {counters.length > 0 && <ReactionsCounter counters={counters} onClick={onOpenReactionsModal} />}
        {onCommentsCounterClick && (numberOfComments > 0 || isReadOnly) && (
          <CommentsCounter {...{ numberOfComments, isQuestion }} onClick={onCommentsCounterClick} />
        )}
        {numberOfImpressions > 0 && <bdi className={styles.views}>{describeViews(numberOfImpressions)}</bdi>}
      </span>
    </div>
  )
}

const shareLabel = () => t('COMMON.ACTIONS.SHARE', 'Share')

const describeViews = (count: number) =>
  t('COMMON.SOCIAL.NUMBER_OF_VIEWS', '{{totalViews | one: # view | other: # views}}', {
    totalViews: { number: count, text: formatCompactCount(count) },
  })

interface ReplyProps {
  layoutMode: LayoutMode
  icon: IconShape
  children: string
  onClick(): void
}

const ReplyButton = ({ layoutMode, icon, children, onClick }: ReplyProps) => {
  const label = layoutMode === 'compact' ? t('COMMON.SOCIAL.REPLY', 'Reply') : children
  return (
    <button type="button" className={look[layoutMode]} aria-label={label} onClick={onClick}>
      {layoutMode !== 'compact' && <Icon path={icon} />}
      {layoutMode !== 'default' && label}
    </button>
  )
}

interface CommentsCounterProps {
  numberOfComments: number
  isQuestion: boolean
  onClick(): void
}

const CommentsCounter = ({ numberOfComments, isQuestion, onClick }: CommentsCounterProps) => (
  <button type="button" className={`${barButton} ${styles.comments}`} onClick={onClick}>
    {countComments(numberOfComments, isQuestion)}
  </button>
)
