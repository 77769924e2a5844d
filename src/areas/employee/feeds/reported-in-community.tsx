/*
 * Joins a filter bar to the list of reported posts, both fed by one list query that this component
 * holds for itself.
 */
import { getReportStateLabel, type ReportState } from '~/data/post-reports/report-state'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { wideStack } from '~/kit/styles/arranging.css'
import { ReportedPosts } from '~/parts/posts/reports/reported-posts'
import { useOwnListQuery } from '~/parts/records/use-list-query'

/**
 * Also the order in which the bar offers them.
 */
const states: readonly ReportState[] = ['pending', 'removed', 'allowed']

/** What members have reported in their community, for those who decide about it. */
export default function ReportedInCommunity({ communityId }: { communityId: string }) {
  const { bar, list } = useOwnListQuery()
  // Without a chosen status the list asks for pending ones. Only the query passed on is changed,
  // so the bar itself still shows nothing selected.
  const { filters = [] } = list.query
  const items = states.map((value) => ({ value, label: getReportStateLabel(value) }))
  return (
    <div className={wideStack}>
      <ListBar {...bar} filters={[{ name: 'status', isSpread: true, items }]} />
      <ReportedPosts
        feedId={communityId}
        list={{
          ...list,
          query: { ...list.query, filters: filters.length > 0 ? filters : [{ key: 'status', value: 'pending' }] },
        }}
      />
    </div>
  )
}
