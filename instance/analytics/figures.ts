import type { AnalyticsEventRecord } from '~/data/analytics/analytics-query'
import { fetchAlerts } from '../broadcasts/warnings'
import { followCalendars } from '../calendar/follow'
import { accountOf } from '../core/accounts'
import type { Data } from '../core/data'
import { listOf, pageOf, type Query } from '../core/lists'
import type { Call } from '../core/service'
import { omit, pick } from '../core/table'
import { countHappenings, fitsFilter, type SentQuery } from './count'
import { findHappenings } from './find-happenings'
import type { Happening } from './happening'
import { mayCount } from './rights'

/** Meetings and alerts come from elsewhere by themselves. */
function catchUp(data: Data): void {
  followCalendars(data)
  fetchAlerts(data)
}

/** How many events there were in each of some spans of time. */
export function answerQuestion(call: Call) {
  catchUp(call.data)
  const query = call.body<SentQuery>()
  const groups = [...(query.filterCriterion ?? []), ...(query.filterBy ? [query.filterBy] : [])]
  const content = groups
    .flatMap(({ filters }) => filters)
    .find(({ fieldName }) => fieldName.toLowerCase() === 'contentid')
  const { eventNames } = query
  const isAllowed = mayCount({ eventNames, contentId: content && String(content.value) }, call)
  return { results: countHappenings(findHappenings(eventNames, call.data).filter(isAllowed), query) }
}

/** What every list knows, and what is written of each event. Whatever else is asked for is a field of what happened. */
const ofLists = ['start', 'page', 'pagecount', 'limit', 'field', 'keyword', 'keywords', 'name', 'origin']
const ofEvents = ['eventnames', 'accountid', 'startdate', 'enddate', 'mindate', 'maxdate', 'sort']

export function listHappenings(call: Call) {
  const { query, data } = call
  catchUp(data)
  const eventNames = query.eventnames ? listOf(query.eventnames) : undefined
  const isAllowed = mayCount({ eventNames, contentId: query.contentid }, call)
  const [from = '', until = '~'] = [query.startdate ?? query.mindate, query.enddate ?? query.maxdate]
  // "!" asks for all others.
  const fields = Object.entries(omit(query, [...ofLists, ...ofEvents]) as Query).map(([fieldName, value = '']) => ({
    fieldName,
    operator: value.startsWith('!') ? 'NotEqual' : 'In',
    value: listOf(value.replace(/^!/, '')),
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
