import { useState } from 'react'
import { getReportStateLabel, type ReportState } from '~/data/post-reports/report-state'
import { ListBar } from '~/kit/lists/bar/list-bar'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { wideStack } from '~/kit/styles/arranging.css'
import { ReportedPosts } from '~/parts/posts/reports/reported-posts'

const states: readonly ReportState[] = ['pending', 'removed', 'allowed']

/** What members have reported in their community, for those who decide about it. */
export default function ReportedInCommunity({ communityId }: { communityId: string }) {
  const [query, setQuery] = useState<ListQuery>({})
  const { filters = [] } = query
  return (
    <div className={wideStack}>
      <ListBar
        value={query}
        onChange={setQuery}
        filters={[
          {
            name: 'status',
            isSpread: true,
            items: states.map((value) => ({ value, label: getReportStateLabel(value) })),
          },
        ]}
      />
      <ReportedPosts
        feedId={communityId}
        list={{
          query: { ...query, filters: filters.length > 0 ? filters : [{ key: 'status', value: 'pending' }] },
          onSortChange: (sortBy) => setQuery({ ...query, sortBy }),
          onClearSearch: () => setQuery({}),
        }}
      />
    </div>
  )
}
