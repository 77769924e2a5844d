/*
 * Draws one small figure card from an observable widget, in a loading, failed or finished state. A
 * finished widget is drawn by its type: a trend against the period before, a main figure with
 * facts, or counts by status. The parts for failure, loading and trends are exported, so they can
 * also be used without a widget.
 */
import { RotateCw } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { AnalyticsWidget, AnalyticsWidgetData } from '~/data/analytics/analytics-widget'
import { IconButton } from '~/kit/buttons/icon-button'
import { TrendFigure } from '~/kit/charts/trend-figure'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { SheetCard } from '~/kit/layout/sheet-card'
import { text } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import * as styles from './summary-card.css'

/** One figure of the row above a dashboard's cards. */
export const SummaryCard = observer(function SummaryCard({ widget }: { widget: AnalyticsWidget }) {
  // As long as there is data it is shown, whatever `hasFailed` says.
  const { data, hasFailed, reload } = widget
  return (
    <SheetCard className={styles.card}>
      {data ? <Summary widget={widget} /> : hasFailed ? <SummaryFailure onTryAgain={reload} /> : <SummaryLoading />}
    </SheetCard>
  )
})

/**
 * Expects data to be there already, but checks again, which also lets each case know its shape.
 * Types other than these three draw nothing.
 */
const Summary = observer(function Summary({ widget: { type, data } }: { widget: AnalyticsWidget }) {
  if (!data) return null
  switch (type) {
    case 'trend':
      return <AnlTrend model={data} />
    case 'summary1':
      return <MainFigure {...data} />
    case 'summary2':
      return <Statuses {...data} />
    default:
      return null
  }
})

/**
 * The values follow the order of the labels, before and then now. With 222 now and null before,
 * the chart gets [null, 222].
 */
export const AnlTrend = ({ model: { label, current, previous } }: { model: AnalyticsWidgetData['trend'] }) => (
  <TrendFigure
    data={{
      labels: [t('ANALYTICS.TREND.BEFORE', 'Before'), t('ANALYTICS.TREND.NOW', 'Now')],
      datasets: [{ label, data: [previous, current] }],
    }}
  />
)

/**
 * Each fact is its own key in the list, so the texts within one figure must differ.
 */
const MainFigure = ({ main, facts }: AnalyticsWidgetData['summary1']) => (
  <>
    <p className={styles.name}>{main.label}</p>
    <p className={text.heading2}>{main.value}</p>
    <ul className={styles.name}>
      {facts.map((fact) => (
        <li key={fact}>{fact}</li>
      ))}
    </ul>
  </>
)

/**
 * The `class` of a fact isn't used as a CSS class: it becomes `data-status`, from which the
 * stylesheet picks the colour of the dot. Labels are the keys and must differ.
 */
const Statuses = ({ title, facts }: AnalyticsWidgetData['summary2']) => (
  <>
    <h2 className={styles.name}>{title}</h2>
    <ul className={styles.statuses}>
      {facts.map(({ label, value, class: status }) => (
        <li key={label} className={styles.status} data-status={status}>
          <b>{value}</b> {label}
        </li>
      ))}
    </ul>
  </>
)

/**
 * The alert role makes screen readers announce the failure when it appears. The button has only an
 * icon, so its message is its accessible name.
 */
export const SummaryFailure = ({ onTryAgain }: { onTryAgain: () => void }) => (
  <div role="alert" className={styles.failure}>
    {t('ANALYTICS.SUMMARY.NOT_LOADED', 'This figure didn’t load.')}
    <IconButton
      category="blind"
      size="small"
      icon={RotateCw}
      iconA11yMessage={t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
      onClick={onTryAgain}
    />
  </div>
)

/**
 * The placeholders stand in paragraphs with the same classes as a name and its figure, so the card
 * changes little in height when data comes.
 */
export const SummaryLoading = () => (
  <>
    <p className={styles.name}>
      <SkeletonText width="60%" />
    </p>
    <p className={text.heading2}>
      <Skeleton width={88} height="1em" borderRadius={8} />
    </p>
  </>
)
