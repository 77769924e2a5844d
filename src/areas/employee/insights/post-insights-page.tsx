import { toCalendarDate } from '@internationalized/date'
import { useQuery } from '@tanstack/react-query'
import { myDigestHelper } from '~/data/posts/my-digest-helper'
import { isArticle } from '~/data/posts/post-actions'
import { getPostHref } from '~/data/posts/post-links'
import { canSeeInsights } from '~/data/posts/post-rights'
import { feedTint } from '~/parts/feeds/feed-tint'
import { Insights } from '~/parts/insights/insights'
import { getApplicableMetricsForPost } from '~/parts/insights/metric-schemas'
import { usePostQuery } from '~/parts/posts/cache/post-queries'
import { feedOfPost, titleOfPost } from '~/parts/posts/post-words'
import { RecordFailure } from '~/parts/screens/record-failure'
import { toWallClock } from '~/platform/time/time-zone-helper'
import { InsightsFrame } from './insights-frame'

/** Whom a post reached, and how far people read. */
export function PostInsightsPage({ postId }: { postId: string }) {
  const { data: post, error, refetch } = usePostQuery(postId)
  const { data: isReadAloud } = useQuery({ queryKey: ['narrationEnabled'], queryFn: myDigestHelper.checkEnabled })
  if (!post) return error && <RecordFailure isPage failure={error} onTryAgain={() => void refetch()} />
  // Whoever publishes it again changes the other date.
  const begunAt = post.createdAt ?? post.publishedAt
  return (
    <InsightsFrame
      name={titleOfPost(post)}
      href={getPostHref(post)}
      tint={feedTint(feedOfPost(post))}
      isAllowed={canSeeInsights(post)}
    >
      <Insights
        subject={{ postIds: [postId] }}
        beginning={begunAt ? toCalendarDate(toWallClock(begunAt)) : undefined}
        metrics={[
          'postImpressions',
          'postReach',
          'postSubscriberReach',
          'engagementRate',
          ...getApplicableMetricsForPost(post),
          ...(isReadAloud && isArticle(post) ? (['postNarrationUsage'] as const) : []),
        ]}
        charts={{ postImpressionsVsViews: 2, postReadLevel: 1, engagement: 2, postReferrers: 1, viewTiming: 'full' }}
      />
    </InsightsFrame>
  )
}
