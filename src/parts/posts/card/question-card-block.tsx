import type { FeedPost } from '~/data/posts/post'
import { TextButton } from '~/kit/buttons/text-button'
import { Avatar } from '~/kit/media/avatar'
import { useBestAnswer } from '~/parts/posts/cache/answers'
import { PersonName } from '~/parts/users/person-name'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { StoredText } from '../post-text'
import { useTranslatedAnswer } from '../translation/use-translated-post'
import * as styles from './question-card-block.css'

interface Props {
  post: FeedPost
  isCut?: boolean
  /** Leads to it among the others. */
  onGoToAnswer?: ((commentId: string) => void) | undefined
}

/** The best answer to a question, once somebody has chosen it. */
export function QuestionCardBlock({ post, isCut = true, onGoToAnswer }: Props) {
  const { data } = useBestAnswer(post.id)
  const answer = useTranslatedAnswer(post, data)
  if (!answer) return null
  return (
    <section className={styles.answer}>
      <p className={styles.author}>
        <Avatar url={getUserProfileImage(answer.userId)} text={answer.userName} size={24} isDecorative />
        <PersonName id={answer.userId} name={answer.userName} />
        <span className={styles.best}>{t('EMPLOYEEAPP.QUESTIONS.BEST_ANSWER', 'Best answer')}</span>
      </p>
      <StoredText text={answer.body} isCut={isCut} />
      {onGoToAnswer && (
        <TextButton className={styles.wayOn} onClick={() => onGoToAnswer(answer.commentId)}>
          {t('EMPLOYEEAPP.QUESTIONS.GO_TO_ANSWER', 'Go to answer')}
        </TextButton>
      )}
    </section>
  )
}
