import type { CalendarDate } from '@internationalized/date'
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

export type Charts = { readonly [Id in ChartId]?: 1 | 2 | 'full' }

interface Props {
  subject: InsightSubject
  metrics: readonly MetricId[]
  /** In their order, with how many columns each takes where there is room. */
  charts: Charts
  /** The day since which there is something to count. */
  beginning?: CalendarDate
  /** What else the figures depend on, beside their days. */
  children?: ReactNode
}

/** Figures and charts for the days in the address. Each opens the events behind it. */
export function Insights({ subject, metrics, charts, beginning, children }: Props) {
  const state = useAnalyticsUrlState()
  const { criteria, buckets } = toCriteria(subject, state, beginning)
  const { chartType, openChart } = state
  return (
    <div className={styles.page}>
      <PeriodBar value={state.period} onChange={state.changePeriod} beginning={beginning}>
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
            {Object.entries(charts).map(([id, columns]) => {
              const { title, Chart }: ChartSchema = chartSchemas[id as ChartId]
              return (
                <div key={id} className={board.width[`widget-col-${columns}`]}>
                  <InsightCard title={title()} onOpen={() => openChart(id)}>
                    <Chart name={title()} criteria={criteria} buckets={buckets} />
                  </InsightCard>
                </div>
              )
            })}
          </div>
        </div>
      )}
    </div>
  )
}
