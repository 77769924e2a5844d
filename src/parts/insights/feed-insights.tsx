import type { ReactNode } from 'react'
import { useBeginning } from './insight-queries'
import { type Charts, Insights } from './insights'

interface Props {
  locationId?: string
  feedIds?: string[]
  /** What else the figures depend on, beside their days. */
  children?: ReactNode
}

/** How feeds reach people: some, or all that the person runs. */
export default function FeedInsights({ locationId, feedIds, children }: Props) {
  const subject = { locationId, feedIds }
  const beginning = useBeginning(subject)
  return (
    <Insights
      subject={subject}
      beginning={beginning}
      metrics={['engagementRate', 'newPosts']}
      charts={feedIds?.length === 1 ? ofOne : ofSeveral}
    >
      {children}
    </Insights>
  )
}

const ofOne: Charts = { engagement: 2, feedContentByType: 1, feedTopViewedContent: 1, viewTiming: 2 }
const ofSeveral: Charts = {
  engagement: 'full',
  feedContentByType: 2,
  feedTopViewedContent: 1,
  topFeeds: 1,
  viewTiming: 2,
}
