import { ArrowBigUp, Check } from 'lucide-react'
import type { PostAnswer } from '~/data/posts/poll'
import type { FeedPost } from '~/data/posts/post'
import { Icon } from '~/kit/icons/icon'
import { Tooltip } from '~/kit/overlays/tooltip'
import { Button } from '~/kit/buttons/button'
import { useMarkBestAnswer, useUnmarkBestAnswer, useUnvoteAnswer, useVoteAnswer } from '~/parts/posts/cache/answers'
import { formatCompactCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as styles from './answer-actions.css'

interface Props {
  answer: PostAnswer
  question: Pick<FeedPost, 'id' | 'permission'>
}

/** Everybody votes for answers. Whoever may change the question says which one is the best. */
export function AnswerActions({ answer, question }: Props) {
  const { commentId, votes, currentUserVoted, bestAnswer } = answer
  const reference = { questionId: question.id, commentId }
  const vote = useVoteAnswer()
  const unvote = useUnvoteAnswer()
  const mark = useMarkBestAnswer()
  const unmark = useUnmarkBestAnswer()
  return (
    <>
      <Button
        category={currentUserVoted ? 'icon' : 'iconNeutral'}
        size="small"
        icon={ArrowBigUp}
        aria-pressed={currentUserVoted}
        aria-label={t('COMMON.SOCIAL.VOTE_FOR_ANSWER', 'Vote for this answer, {{votes}} so far', { votes })}
        onClick={() => (currentUserVoted ? unvote : vote).mutate(reference)}
      >
        {formatCompactCount(votes)}
      </Button>
      {question.permission?.includes('w') ? (
        <BestAnswerButton
          isBestAnswer={bestAnswer}
          isBusy={mark.isPending || unmark.isPending}
          onClick={() => (bestAnswer ? unmark : mark).mutate(reference)}
        />
      ) : (
        bestAnswer && (
          <span className={styles.best}>
            <Icon path={Check} size={16} />
            {bestAnswerLabel()}
          </span>
        )
      )}
    </>
  )
}

const bestAnswerLabel = () => t('COMMON.SOCIAL.BEST_ANSWER', 'Best answer')

interface BestAnswerProps {
  isBestAnswer: boolean
  isBusy: boolean
  onClick(): void
}

function BestAnswerButton({ isBestAnswer, isBusy, onClick }: BestAnswerProps) {
  const action = isBestAnswer
    ? t('COMMON.SOCIAL.UNMARK_BEST_ANSWER', 'It isn’t the best answer anymore')
    : t('COMMON.SOCIAL.MARK_BEST_ANSWER', 'Mark as the best answer')
  return (
    <Tooltip text={action}>
      <Button
        category={isBestAnswer ? 'blind' : 'iconNeutral'}
        size="small"
        icon={Check}
        iconSize={16}
        aria-label={isBestAnswer ? `${bestAnswerLabel()}. ${action}` : action}
        loading={isBusy}
        onClick={onClick}
      >
        {isBestAnswer ? bestAnswerLabel() : undefined}
      </Button>
    </Tooltip>
  )
}
