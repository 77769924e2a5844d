import type { AnalyticsQuery } from '~/data/analytics/analytics-query'
import type { Filters } from '~/platform/requests/criteria'

/** How a list is asked for the events that a query counts, up to a moment. Lists know fields by their small letters. */
export function toEventFilters({ accountId, eventNames, dateRanges, ...query }: AnalyticsQuery, now: Date): Filters {
  const [startDate, endDate] = [dateRanges[0]?.startDate, dateRanges.at(-1)?.endDate]
  const groups = [...(query.filterCriterion ?? []), ...(query.filterBy ? [query.filterBy] : [])]
  const filters: Filters = {}
  for (const { fieldName, operator, value } of groups.flatMap((group) => group.filters)) {
    const key = fieldName.toLowerCase()
    // Several values of one field are a choice: rooms or desks.
    if (operator === 'Equal') filters[key] = [filters[key], value].filter(Boolean).join(',')
    if (operator === 'NotEqual') filters[key] = `!${value}`
  }
  return {
    ...filters,
    accountid: accountId,
    eventnames: eventNames?.join(','),
    startdate: startDate,
    enddate: endDate && endDate < now ? endDate : now,
  }
}
