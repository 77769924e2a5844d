/*
 * Draws one analytics widget as a card and follows its loading through the widget's own observable
 * state. The card chooses between content, a failure that can be retried, and a placeholder. Once
 * there is data, the widget's type decides which chart draws it. The button in the header hands
 * the widget's log to a dialog that lists the events behind the figures.
 */
import { ArrowRight, ListTree } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type AnalyticsWidget, isEmptyWidget, type WidgetLog } from '~/data/analytics/analytics-widget'
import { IconButton } from '~/kit/buttons/icon-button'
import { BarChart } from '~/kit/charts/bar-chart'
import { LineChart } from '~/kit/charts/line-chart'
import { RingChart } from '~/kit/charts/ring-chart'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Icon } from '~/kit/icons/icon'
import { SheetCard } from '~/kit/layout/sheet-card'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Tooltip } from '~/kit/overlays/tooltip'
import { link } from '~/kit/styles/text.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { modalService } from '~/platform/dialogs'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { AnlHorizontalBarChart } from './horizontal-bar-chart'
import * as styles from './analytics-card.css'
import { WidgetFacts } from './widget-facts'

/** One card of a dashboard, with its title, what is behind it, and the way on. */
export const AnalyticsCard = observer(function AnalyticsCard({ widget }: { widget: AnalyticsWidget }) {
  const { title, log, showMoreLink, data, hasFailed, reload } = widget
  // Stays falsy without a link on the widget or when the router gives no address, and then nothing
  // is drawn below the content.
  const moreHref = showMoreLink && routerService.getHref(showMoreLink.sref)
  // Data is asked for before failure, so a widget that has figures shows them even while
  // `hasFailed` is set.
  return (
    <SheetCard title={title} action={log && <LogButton log={log} />} className={styles.card}>
      {data ? (
        <Content widget={widget} />
      ) : hasFailed ? (
        <LoadFailure text={t('ANALYTICS.CARD.NOT_LOADED', 'These figures didn’t load.')} onTryAgain={reload} />
      ) : (
        <div role="status" aria-busy aria-label={title}>
          <Skeleton height={heights[widget.type] ?? 168} borderRadius={12} />
        </div>
      )}
      {moreHref && (
        <a href={moreHref} className={`${link} ${styles.more}`}>
          {showMoreLink?.label}
          <Icon path={ArrowRight} size={16} />
        </a>
      )}
    </SheetCard>
  )
})

/** So that little moves when the data comes. */
const heights: { [Type in AnalyticsWidget['type']]?: number } = {
  'line-chart': 244,
  'bar-chart': 244,
  'horizontal-bar-chart': 276,
}

const Content = observer(function Content({ widget }: { widget: AnalyticsWidget }) {
  // Type and data come from the same widget, so each case below gets data in the shape that its
  // chart takes.
  const { type, data, title = '', cta } = widget
  if (!data) return null
  // Emptiness is settled before a chart is chosen. The widget's own text wins over the general
  // one: with a `cta` text of "No views", that is what people read.
  if (isEmptyWidget(widget)) {
    const nothing = t('ANALYTICS.CARD.NOTHING', 'There is nothing to show for this time.')
    return <EmptyState imageSrc={cta?.icon} text={cta?.text ?? nothing} className={styles.empty} />
  }
  switch (type) {
    case 'line-chart':
      return <LineChart name={title} data={data} />
    case 'bar-chart':
      return <BarChart name={title} data={data} />
    case 'donut-chart':
    case 'pie-chart':
      return <RingChart name={title} data={data} middle={data.centerLabel} />
    case 'horizontal-bar-chart':
      return <AnlHorizontalBarChart name={title} items={data} />
    case 'facts-chart':
      return <WidgetFacts {...data} />
    // Types that have no chart here, such as "trend", leave the body blank under the title.
    default:
      return null
  }
})

/**
 * The button is only an icon, so one label serves both as its tooltip and as its accessible name.
 */
function LogButton({ log }: { log: WidgetLog }) {
  const label = t('ANALYTICS.CARD.LOG', 'What’s behind it')
  return (
    <Tooltip text={label}>
      <IconButton
        category="blind"
        size="small"
        className={styles.log}
        icon={ListTree}
        iconA11yMessage={label}
        onClick={() => void modalService.ask({ component: 'anlWidgetLog', size: 'lg', resolve: { log } })}
      />
    </Tooltip>
  )
}
