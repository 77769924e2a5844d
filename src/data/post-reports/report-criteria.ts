import { typesOfKinds } from '~/data/posts/post-filter'
import { type Criteria, criteriaHelper, type Filters } from '~/platform/requests/criteria'
import type { ReportCriteria } from './content-feed-reporting-service'

/** For the list of reported posts, whose filters are those of the list of posts. */
export function buildGetReportedPostsCriteria(criteria: Criteria, locationId?: string): ReportCriteria {
  const kinds = criteriaHelper.getFilterValue(criteria, 'postTypes')
  const state = criteriaHelper.getFilterValue(criteria, 'status')
  const filtered = criteriaHelper.createCriteria(criteria)
  criteriaHelper.removeFilter(filtered, 'status')
  return {
    ...criteriaHelper.withFilters(filtered, {
      ...(typeof kinds === 'string' && { postTypes: typesOfKinds(kinds) }),
      ...(typeof state === 'string' && filtersOfState[state]),
      locationids: locationId === 'all' ? undefined : locationId,
    }),
    // However many people have reported it, a post is one row.
    groupByPost: true,
  }
}

const filtersOfState: Readonly<Record<string, Filters>> = {
  pending: { status: 'Pending' },
  allowed: { status: 'Closed', resolution: 'AllowPost' },
  removed: { status: 'Closed', resolution: 'BlockPost' },
}
