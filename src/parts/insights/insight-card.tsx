import { ListTree } from 'lucide-react'
import { type ComponentProps, createContext, type ReactNode, use } from 'react'
import { IconButton } from '~/kit/buttons/icon-button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Card } from '~/kit/layout/card'
import { SheetCard } from '~/kit/layout/sheet-card'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Tooltip } from '~/kit/overlays/tooltip'
import * as cardStyles from '~/parts/analytics/analytics-card.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import type { CardQuery } from './insight-queries'

/** Whether the cards stand on the white sheet of an administrator's page. */
export const IsOnSheet = createContext(false)

export const InsightSurface = (properties: Omit<ComponentProps<typeof Card>, 'isFlat'>) =>
  use(IsOnSheet) ? <SheetCard {...properties} /> : <Card {...properties} />

interface Props extends Pick<ComponentProps<typeof Card>, 'title' | 'action' | 'children'> {
  /** Shows the events behind it. */
  onOpen?: () => void
}

export const InsightCard = ({ title, onOpen, action, children }: Props) => (
  <InsightSurface title={title} action={onOpen ? <OpenButton onClick={onOpen} /> : action} className={cardStyles.card}>
    {children}
  </InsightSurface>
)

function OpenButton({ onClick }: { onClick: () => void }) {
  const label = t('ANALYTICS.CARD.LOG', 'What’s behind it')
  return (
    <Tooltip text={label}>
      <IconButton
        category="blind"
        size="small"
        className={cardStyles.log}
        icon={ListTree}
        iconA11yMessage={label}
        onClick={onClick}
      />
    </Tooltip>
  )
}

interface AnswerProps<Data> {
  answer: CardQuery<Data>
  isEmpty: (data: Data) => boolean
  children: (data: Data) => ReactNode
}

/** What a card shows once its answer is there. */
export function InsightAnswer<Data>({ answer: { data, isError, refetch }, isEmpty, children }: AnswerProps<Data>) {
  if (data !== undefined) {
    if (!isEmpty(data)) return children(data)
    return (
      <EmptyState
        text={t('ANALYTICS.CARD.NOTHING', 'There is nothing to show for this time.')}
        className={cardStyles.empty}
      />
    )
  }
  if (isError) {
    return (
      <LoadFailure
        text={t('ANALYTICS.CARD.NOT_LOADED', 'These figures didn’t load.')}
        onTryAgain={() => void refetch()}
      />
    )
  }
  return (
    <div role="status" aria-busy aria-label={t('COMMON.LABELS.LOADING', 'Loading')}>
      <Skeleton height={208} borderRadius={12} />
    </div>
  )
}
