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
  return (
    <Insights
      subject={{ locationId, feedIds }}
      metrics={['engagementRate', 'newPosts']}
      charts={feedIds?.length === 1 ? ofOne : ofSeveral}
    >
      {children}
    </Insights>
  )
}

const ofOne: ChartId[][] = [
  ['engagement', 'feedContentByType'],
  ['feedTopViewedContent', 'viewTiming'],
]
const ofSeveral: ChartId[][] = [
  ['engagement'],
  ['feedContentByType', 'feedTopViewedContent', 'topFeeds'],
  ['viewTiming'],
]
