import { Minus, TrendingDown, TrendingUp } from 'lucide-react'
import type { ReactNode } from 'react'
import { Pressable } from '~/kit/buttons/pressable'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import * as trend from '~/kit/charts/trend-figure.css'
import { Icon } from '~/kit/icons/icon'
import { text } from '~/kit/styles/text.css'
import type { AnalyticsQueryCriteria } from '~/data/insights/insight-query'
import { SummaryFailure, SummaryLoading } from '~/parts/analytics/summary-card'
import { ovuiQuantity } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { InsightSurface } from './insight-card'
import { useAudience, useMetric } from './insight-queries'
import { type MetricChange, describeChange, type MetricFigure, toShares, writeValue } from './metric-values'
import { type MetricId, type MetricSchema, metricSchemas } from './metric-schemas'
import * as styles from './insights.css'

interface Props {
  id: MetricId
  criteria: AnalyticsQueryCriteria
  /** Shows the events behind it. */
  onOpen?: () => void
}

/** One figure, and how it has changed. It opens what is behind it. */
export function MetricCard({ id, criteria, onOpen }: Props) {
  const { title, shareOf }: MetricSchema = metricSchemas[id]
  const { data: counts, isError, refetch } = useMetric(id, criteria)
  const audience = useAudience(criteria, shareOf)
  const isReady = counts !== undefined && audience !== undefined
  return (
    <InsightSurface className={styles.metric}>
      {isReady ? (
        <MaybePressable onClick={onOpen}>
          <AnalyticsMetricCard title={title()} {...toShares(counts, audience)} />
        </MaybePressable>
      ) : (
        <div className={styles.metricContent}>
          {isError ? <SummaryFailure onTryAgain={() => void refetch()} /> : <SummaryLoading />}
        </div>
      )}
    </InsightSurface>
  )
}

const MaybePressable = ({ onClick, children }: { onClick: (() => void) | undefined; children: ReactNode }) =>
  onClick ? (
    <Pressable onClick={onClick} className={styles.metricContent}>
      {children}
    </Pressable>
  ) : (
    <div className={styles.metricContent}>{children}</div>
  )

interface CardProps extends MetricFigure {
  title: string
}

/** Null is a figure that nobody knows. */
export function AnalyticsMetricCard({ title, current, previous, unit, people }: CardProps) {
  const change = describeChange(previous, current)
  return (
    <span className={trend.figure}>
      <span className={trend.name}>{title}</span>
      <span className={`${text.heading2} ${trend.number}`}>{writeValue(current, unit)}</span>
      {change && <ChangeSign {...change} />}
      {people && (
        <span className={trend.name}>
          {t('EMPLOYEEAPP.ANALYTICS.LABELS.OUT_OF', '{{count}} of {{total | one: # person | other: # people}}', {
            count: ovuiQuantity(people.count),
            total: { number: people.total, text: ovuiQuantity(people.total) },
          })}
        </span>
      )}
    </span>
  )
}

const ChangeSign = ({ direction, text: percent }: MetricChange) => (
  <span className={trend.change[direction]}>
    <Icon path={icons[direction]} size={16} className={trend.icon} />
    <b>{percent}</b>
    <VisuallyHidden>{nameDirection(direction)}</VisuallyHidden>
  </span>
)

const icons = { up: TrendingUp, down: TrendingDown, same: Minus }

function nameDirection(direction: MetricChange['direction']): string {
  if (direction === 'same') return t('EMPLOYEEAPP.ANALYTICS.CHANGE.SAME', 'as before')
  return direction === 'up'
    ? t('EMPLOYEEAPP.ANALYTICS.CHANGE.UP', 'more than before')
    : t('EMPLOYEEAPP.ANALYTICS.CHANGE.DOWN', 'less than before')
}
