import { observer } from 'mobx-react-lite'
import { readGroupCount } from '~/data/analytics/analytics-helper'
import { feedClient } from '~/data/feeds/feed-client'
import { insightsClient } from '~/data/insights/insights-client'
import { postClient } from '~/data/posts/post-client'
import { isFeedEditor } from '~/data/posts/post-rights'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { LoadFailure } from '~/parts/screens/load-failure'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import { getDateRange, getRecentPeriod } from '~/platform/time/periods'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'
import { isTitleShown, WidgetSection } from '../widget-section'
import * as styles from './stats-widget.css'

/** How many people belong to a feed, and what has gone on there in thirty days. */
export default observer(function BrowseHomeStatsWidget({ widget, ...callbacks }: HomeWidgetProps<'Stats'>) {
  const { feedId } = widget.config.data
  const { isLoading, finish } = useFirstLoad({ widget, ...callbacks })
  const {
    result: figures,
    hasFailed,
    reload,
  } = useLoaded(
    () => readFigures(feedId),
    (read) => finish(read?.length !== 0),
  )
  return (
    <WidgetSection
      isOnCard
      title={translatedText(widget, 'name')}
      options={{ title: { show: isTitleShown(widget) } }}
      isLoading={isLoading}
    >
      {figures ? (
        <dl className={styles.figures}>
          {figures.map(({ label, count }) => (
            <div key={label} className={styles.figure}>
              <dt className={styles.label}>{label}</dt>
              <dd className={styles.number}>{writeCount(count)}</dd>
            </div>
          ))}
        </dl>
      ) : hasFailed ? (
        <LoadFailure onTryAgain={reload} />
      ) : (
        <Skeleton height={52} />
      )}
    </WidgetSection>
  )
})

interface Figure {
  label: string
  count: number
}

async function readFigures(feedId: string | undefined): Promise<Figure[]> {
  if (!feedId) return []
  const [range] = getDateRange(getRecentPeriod(30)).fullRange
  const feed = await feedClient.getFeedById(feedId)
  const [posts, readers] = await Promise.all([
    postClient.getPosts({
      limit: 0,
      feedIds: [feedId],
      filters: [{ key: 'startPublishedAt', value: range.startDate }],
    }),
    // The server tells only those who run the feed.
    isFeedEditor(feed)
      ? insightsClient.countEvents({ eventNames: [PostView], groupBy: SourceId }, { ...range, feedIds: [feedId] }, [
          range,
        ])
      : [],
  ])
  const readerCount = readGroupCount(readers[0])
  return [
    { label: t('COMMON.LABELS.MEMBERS', 'Members'), count: feed.memberCount ?? 0 },
    { label: t('EMPLOYEEAPP.HOME.STATS.POSTS', 'Posts in 30 days'), count: posts.size },
    ...(readerCount === null
      ? []
      : [{ label: t('EMPLOYEEAPP.HOME.STATS.READERS', 'Readers in 30 days'), count: readerCount }]),
  ]
}

const { PostView } = AnalyticsEnum.ContentFeedEvent
const { SourceId } = AnalyticsEnum.FieldName
