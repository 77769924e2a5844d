import { useCurrentStateAndParams } from '@uirouter/react'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { FeedInsightsPage } from './feed-insights-page'
import { PostInsightsPage } from './post-insights-page'

/** How a post, or a feed, reaches people. */
export default function InsightsPage() {
  const { postid, feedid } = useCurrentStateAndParams().params
  return postid ? (
    <PlacedScreen key={postid} Screen={PostInsightsPage} properties={{ postId: String(postid) }} />
  ) : (
    <PlacedScreen key={feedid} Screen={FeedInsightsPage} properties={{ feedId: feedid ? String(feedid) : undefined }} />
  )
}
