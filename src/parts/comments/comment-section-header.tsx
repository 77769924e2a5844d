import type { AnswerOrder } from '~/data/posts/poll'
import { Button } from '~/kit/buttons/button'
import { LazyMenu } from '~/kit/overlays/lazy-menu'
import { bold, text } from '~/kit/styles/text.css'
import { formatCompactCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as styles from './comment-section-header.css'

interface Props {
  counter?: number | undefined
  titleSize: 'medium' | 'large'
  /** Answers can be put into another order. */
  isAnswer?: boolean
  sortBy: AnswerOrder
  onChangeSorting(order: AnswerOrder): void
}

export const CommentSectionHeader = ({ counter = 0, titleSize, isAnswer = false, sortBy, onChangeSorting }: Props) => (
  <header className={styles.header}>
    <h2 className={titleSize === 'medium' ? `${text.bodyMd} ${bold}` : text.heading4}>
      {isAnswer ? t('COMMON.SOCIAL.ANSWERS', 'Answers') : t('COMMON.SOCIAL.COMMENTS', 'Comments')}
      {counter > 0 && <span className={styles.counter}> {formatCompactCount(counter)}</span>}
    </h2>
    {isAnswer && <AnswerSortDropdown sortBy={sortBy} onChangeSorting={onChangeSorting} />}
  </header>
)

function AnswerSortDropdown({ sortBy, onChangeSorting }: Pick<Props, 'sortBy' | 'onChangeSorting'>) {
  const orders = answerOrders()
  return (
    <LazyMenu
      title={t('COMMON.SORTING.SORT_BY', 'Sort by')}
      align="end"
      items={orders.map((order) => ({ ...order, isSelected: order.value === sortBy }))}
      onAction={(chosen) => {
        const order = orders.find(({ value }) => value === chosen)
        if (order) onChangeSorting(order.value)
      }}
      renderButton={(trigger) => (
        <Button {...trigger} category="icon" size="small" dropdown>
          {orders.find(({ value }) => value === sortBy)?.label}
        </Button>
      )}
    />
  )
}

const answerOrders = (): { value: AnswerOrder; label: string }[] => [
  { value: 'topRated', label: t('COMMON.SORTING.TOP_RATED', 'Top rated') },
  { value: 'updatedAt', label: t('COMMON.SORTING.OLDEST', 'Oldest') },
  { value: '-updatedAt', label: t('COMMON.SORTING.NEWEST', 'Newest') },
]
