import type { AnalyticsEventRecord } from '~/data/analytics/analytics-query'
import { accountOf } from '../core/accounts'
import { listOf, pageOf, type Query } from '../core/lists'
import { defineService, type Call } from '../core/service'
import { omit, pick } from '../core/table'
import { keepEvent } from './analytics-event'
import { countHappenings, fitsFilter, type SentQuery } from './count'
import { findHappenings } from './find-happenings'
import type { Happening } from './happening'
import { mayCount } from './rights'

/** Counts what happens, for those whose business it is. */
export const service = defineService({
  operations: {
    'POST /events': (call) => keepEvent(call, call.body()),
    'POST /pivotreports': (call) => {
      const query = call.body<SentQuery>()
      const filters = [...(query.filterCriterion ?? []), ...(query.filterBy ? [query.filterBy] : [])].flatMap(
        (group) => group.filters,
      )
      const contentId = filters.find(({ fieldName }) => fieldName.toLowerCase() === 'contentid')?.value
      const { eventNames } = query
      const isAllowed = mayCount(
        { eventNames, contentId: contentId === undefined ? undefined : String(contentId) },
        call,
      )
      return { results: countHappenings(findHappenings(eventNames, call.data).filter(isAllowed), query) }
    },
    'GET /events': listEvents,
  },
})

/** What every list knows, and what is written of each event. Whatever else is asked for is a field of what happened. */
const ofLists = ['start', 'page', 'pagecount', 'limit', 'field', 'keyword', 'keywords', 'name', 'origin']
const ofEvents = ['eventnames', 'accountid', 'startdate', 'enddate', 'mindate', 'maxdate', 'sort']

function listEvents(call: Call) {
  const { query, data } = call
  const eventNames = query.eventnames ? listOf(query.eventnames) : undefined
  const isAllowed = mayCount({ eventNames, contentId: query.contentid }, call)
  const [from = '', until = '~'] = [query.startdate ?? query.mindate, query.enddate ?? query.maxdate]
  const fields = Object.entries(omit(query, [...ofLists, ...ofEvents]) as Query).map(([fieldName, value]) => ({
    fieldName,
    operator: 'In',
    value: listOf(value),
  }))
  const found = findHappenings(eventNames, data)
    .filter(({ timestamp }) => from <= timestamp && timestamp < until)
    .filter((one) => !query.accountid || accountOf(one, data).id === query.accountid)
    .filter((one) => fields.every((filter) => fitsFilter(one, filter)) && isAllowed(one))
  const place = pick(query, ofLists) as Query
  const search = { search: ['name', 'sourceName', 'accountName'] } as const
  const show = (one: Happening) => describe(one, call)
  if (query.sort && !query.sort.endsWith('timestamp'))
    return pageOf(found.map(show), { ...call, query: { ...place, sort: query.sort } }, search)

  const direction = query.sort === 'timestamp' ? 1 : -1
  const sorted = found.toSorted((one, two) => direction * (one.timestamp < two.timestamp ? -1 : 1))
  // There are thousands. Only what people search in has to be written before.
  return query.keyword || query.keywords
    ? pageOf(sorted.map(show), { ...call, query: place }, search)
    : pageOf(sorted, { ...call, query: place }, {}, show)
}

function describe({ fields, personId, accountId, ...one }: Happening, { data }: Call): AnalyticsEventRecord {
  const person = data.people.find(personId)
  return {
    ...one,
    accountName: accountOf({ accountId }, data).name,
    sourceId: personId,
    sourceName: person?.displayName,
    metadata: fields,
  }
}
