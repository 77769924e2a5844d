import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { getFeedState } from '~/data/posts/post-links'
import { isFeedPublisher } from '~/data/posts/post-rights'
import { feedTint } from '~/parts/feeds/feed-tint'
import FeedInsights from '~/parts/insights/feed-insights'
import { useFeedQuery } from '~/parts/posts/cache/feed-queries'
import { RecordFailure } from '~/parts/screens/record-failure'
import { routerService } from '~/platform/router/router'
import { InsightsFrame } from './insights-frame'

/** How a feed reaches people; without one, all that the person runs. */
export function FeedInsightsPage({ feedId }: { feedId: string | undefined }) {
  const { data: feed, error, refetch } = useFeedQuery(feedId ?? '')
  if (feedId && !feed) return error && <RecordFailure isPage failure={error} onTryAgain={() => void refetch()} />
  const state = getFeedState(feed)
  const isAllowed = feed ? isFeedPublisher(feed) : builtInExtensions.initSpacesExt().show
  return (
    <InsightsFrame
      name={feed?.name}
      href={state && routerService.getHrefOf(state)}
      tint={feedTint(feed)}
      isAllowed={isAllowed}
    >
      <FeedInsights feedIds={feedId ? [feedId] : undefined} />
    </InsightsFrame>
  )
}
