import { ArrowLeft } from 'lucide-react'
import type { AnalyticsQueryCriteria } from '~/data/insights/insight-query'
import { Button } from '~/kit/buttons/button'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { text } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import type { DateRangeBuckets } from '~/platform/time/periods'
import { type ChartSchema, chartSchemas } from './chart-schemas'
import { EventTable } from './event-table'
import { InsightCard } from './insight-card'
import * as styles from './insights.css'
import { MetricCard } from './metric-card'
import { type MetricId, type MetricSchema, metricSchemas } from './metric-schemas'

interface Props {
  /** The name of a figure or a chart. */
  chartType: string
  criteria: AnalyticsQueryCriteria
  buckets: DateRangeBuckets
  onClose?: () => void
}

/** One figure or chart, with the events behind it. */
export function OpenedInsight({ chartType, criteria, buckets, onClose }: Props) {
  const schema = getSchema(chartType)
  const title = schema?.title() ?? t('EMPLOYEEAPP.ANALYTICS.UNKNOWN_CHART', 'There are no such figures')
  return (
    <>
      <header className={styles.openedTop}>
        <h2 className={text.heading4}>{title}</h2>
        {onClose && (
          <Button category="secondary" size="small" icon={ArrowLeft} onClick={onClose}>
            {t('EMPLOYEEAPP.ANALYTICS.ALL_FIGURES', 'All figures')}
          </Button>
        )}
      </header>
      {schema ? (
        <>
          {'Chart' in schema ? (
            <InsightCard>
              <schema.Chart name={title} criteria={criteria} buckets={buckets} />
            </InsightCard>
          ) : (
            <div className={styles.openedMetric}>
              <MetricCard id={chartType as MetricId} criteria={criteria} />
            </div>
          )}
          <EventTable key={JSON.stringify([chartType, criteria])} events={schema} criteria={criteria} />
        </>
      ) : (
        <EmptyState
          text={t('EMPLOYEEAPP.ANALYTICS.UNKNOWN_CHART_TEXT', 'The link may be old. Go back to see all figures.')}
        />
      )}
    </>
  )
}

/** The address of a page can be typed, so there may be none. */
const getSchema = (id: string): MetricSchema | ChartSchema | undefined =>
  Object.hasOwn(metricSchemas, id)
    ? metricSchemas[id as MetricId]
    : Object.entries<ChartSchema>(chartSchemas).find(([name]) => name === id)?.[1]
