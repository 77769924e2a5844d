import { useEffect } from 'react'
import type { AnalyticsWidget } from '~/data/analytics/analytics-widget'
import { ErrorBoundary } from '~/kit/overlays/error-boundary'
import { LoadFailure } from '~/parts/screens/load-failure'
import * as styles from './analytics-board.css'
import { AnalyticsCard } from './analytics-card'
import { SummaryCard } from './summary-card'

export interface DashboardWidgets {
  /** Figures, in a row above the cards. */
  summaries?: readonly AnalyticsWidget[]
  widgets?: readonly AnalyticsWidget[]
}

/** Draws what a dashboard consists of. Each card loads, fails and tries again by itself. */
export const AnalyticsBoard = ({ summaries = [], widgets = [] }: DashboardWidgets) => (
  <div className={styles.board}>
    {[...summaries, ...widgets].map((widget, place) => (
      <Attendance key={place} widget={widget} />
    ))}
    {summaries.length > 0 && (
      <ul className={styles.summaries}>
        {summaries.map((widget, place) => (
          <li key={place} className={styles.summary}>
            <ErrorBoundary Fallback={LoadFailure} subject={widget}>
              <SummaryCard widget={widget} />
            </ErrorBoundary>
          </li>
        ))}
      </ul>
    )}
    <div className={styles.cards}>
      {widgets.map((widget, place) => (
        <div key={place} className={styles.width[widthOf(widget)]}>
          <ErrorBoundary Fallback={LoadFailure} subject={widget}>
            <AnalyticsCard widget={widget} />
          </ErrorBoundary>
        </div>
      ))}
    </div>
  </div>
)

/** Whoever leaves a board, such as for other days, needs no more answers for it. */
function Attendance({ widget }: { widget: AnalyticsWidget }) {
  useEffect(() => widget.attend(), [widget])
  return null
}

/** What runs over time needs room, unless its dashboard has chosen another width. */
const widthOf = ({ type, class: width }: AnalyticsWidget) =>
  width ?? (type === 'line-chart' || type === 'bar-chart' ? 'widget-col-2' : 'widget-col-1')
