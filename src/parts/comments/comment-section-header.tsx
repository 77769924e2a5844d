import { useRef } from 'react'
import type { AnswerOrder } from '~/data/posts/poll'
import { Button } from '~/kit/buttons/button'
import { loadMenu, useOpening } from '~/kit/overlays/use-opening'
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
  const button = useRef<HTMLElement>(null)
  const { Opened: Menu, isOpen, open, setIsOpen } = useOpening(loadMenu)
  const orders = answerOrders()
  return (
    <>
      <Button
        ref={button}
        category="icon"
        size="small"
        dropdown
        aria-haspopup="menu"
        aria-expanded={isOpen}
        onClick={() => void open()}
      >
        {orders.find(({ value }) => value === sortBy)?.label}
      </Button>
      {Menu && (
        <Menu
          triggerRef={button}
          isOpen={isOpen}
          onOpenChange={setIsOpen}
          align="end"
          title={t('COMMON.SORTING.SORT_BY', 'Sort by')}
          items={orders.map((order) => ({ ...order, isSelected: order.value === sortBy }))}
          onAction={(value) => {
            setIsOpen(false)
            const order = orders.find((one) => one.value === value)
            if (order) onChangeSorting(order.value)
          }}
        />
      )}
    </>
  )
}

const answerOrders = (): { value: AnswerOrder; label: string }[] => [
  { value: 'topRated', label: t('COMMON.SORTING.TOP_RATED', 'Top rated') },
  { value: 'updatedAt', label: t('COMMON.SORTING.OLDEST', 'Oldest') },
  { value: '-updatedAt', label: t('COMMON.SORTING.NEWEST', 'Newest') },
]
