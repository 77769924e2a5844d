import type { ReactNode } from 'react'
import type { ChartId } from './chart-schemas'
import { Insights } from './insights'

interface Props {
  locationId?: string
  feedIds?: string[]
  /** What else the figures depend on, beside their days. */
  children?: ReactNode
}

/** How feeds reach people: some, or all that the person runs. */
export default function FeedInsights({ locationId, feedIds, children }: Props) {
  // A single feed isn't visited more than others.
  const comparing: ChartId[] = feedIds?.length === 1 ? [] : ['topFeeds']
  return (
    <Insights
      subject={{ locationId, feedIds }}
      metrics={['engagementRate', 'newPosts']}
      charts={['engagement', 'feedContentByType', 'feedTopViewedContent', ...comparing, 'viewTiming']}
    >
      {children}
    </Insights>
  )
}
