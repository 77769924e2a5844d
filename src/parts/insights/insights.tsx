import type { ReactNode } from 'react'
import type { InsightSubject } from '~/data/insights/insight-query'
import { PeriodBar } from '~/kit/pickers/period-bar'
import * as board from '~/parts/analytics/analytics-board.css'
import { type ChartId, type ChartSchema, chartSchemas } from './chart-schemas'
import { FeedInsightFilters } from './feed-filters'
import { InsightCard } from './insight-card'
import * as styles from './insights.css'
import { MetricCard } from './metric-card'
import type { MetricId } from './metric-schemas'
import { OpenedInsight } from './opened-insight'
import { toCriteria, useAnalyticsUrlState } from './use-analytics-url-state'

interface Props {
  subject: InsightSubject
  metrics: readonly MetricId[]
  /** Row by row, as a desk shows them. One that stands alone is as wide as the page. */
  charts: readonly (readonly ChartId[])[]
  /** What else the figures depend on, beside their days. */
  children?: ReactNode
}

/** Figures and charts for the days in the address. Each opens the events behind it. */
export function Insights({ subject, metrics, charts, children }: Props) {
  const state = useAnalyticsUrlState()
  const { criteria, buckets } = toCriteria(subject, state)
  const { chartType, openChart } = state
  return (
    <div className={styles.page}>
      <PeriodBar value={state.period} onChange={state.changePeriod}>
        {children}
        {!subject.postIds && (
          <FeedInsightFilters
            filters={state.filters}
            onChange={state.changeFilters}
            hasFeedTypes={!subject.feedIds?.length}
          />
        )}
      </PeriodBar>
      {chartType ? (
        <OpenedInsight chartType={chartType} {...{ criteria, buckets }} onClose={state.closeChart} />
      ) : (
        <div className={board.board}>
          <ul className={board.summaries}>
            {metrics.map((id) => (
              <li key={id} className={board.summary}>
                <MetricCard id={id} criteria={criteria} onOpen={() => openChart(id)} />
              </li>
            ))}
          </ul>
          <div className={board.cards}>
            {charts.flatMap((row) =>
              row.map((id) => {
                const { title, Chart, isWide }: ChartSchema = chartSchemas[id]
                const width = row.length === 1 ? 'widget-col-full' : isWide ? 'widget-col-2' : 'widget-col-1'
                return (
                  <div key={id} className={board.width[width]}>
                    <InsightCard title={title()} onOpen={() => openChart(id)}>
                      <Chart name={title()} criteria={criteria} buckets={buckets} />
                    </InsightCard>
                  </div>
                )
              }),
            )}
          </div>
        </div>
      )}
    </div>
  )
}
