import type { AnalyticsFilterGroup } from '~/data/analytics/analytics-query'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { isOfSameAccount } from '../core/accounts'
import { zoneNamed } from '../core/clocks'
import type { Data } from '../core/data'
import { groupBy } from '../core/derive'
import { groupIdsOf } from '../core/membership'
import { Refusal } from '../core/refusal'
import { hasRight, wholePortal } from '../core/rights'
import type { Call } from '../core/service'
import { findFeed, follows, kindOf, runsFeed, type AnyFeed } from '../feeds/feeds'
import { withLocationsAbove } from '../locations/location-tree'
import { permissionOf } from '../posts/posts'
import { countHappenings, fitsFilter, isAskedFor, type SentQuery } from './count'
import { findHappenings } from './find-happenings'
import { type Happening, fieldOf } from './happening'

interface SentQuestion extends Pick<SentQuery, 'eventNames' | 'groupBy' | 'filterCriterion' | 'dateRanges'> {
  locationId?: string
  start?: number
  limit?: number
  sort?: string
}

/** How often something happened to posts and feeds, in each of some spans of time. */
export function countReaders(call: Call) {
  const question = call.body<SentQuestion>()
  const { dateRanges, groupBy: group, limit } = question
  const found = findReaders(question, call).map((one) => withFact(one, group?.fieldName, call.data))
  return countHappenings(found, { accountId: '', dateRanges, ...(group && { groupBy: group }) }).map((result) => ({
    ...result,
    items: result.items?.slice(0, limit),
  }))
}

/** The same one by one, the newest first. In groups, the newest of each. */
export function listReaders(call: Call) {
  const question = call.body<SentQuestion>()
  const { groupBy: group, start = 0, limit = 20, sort } = question
  const found = findReaders(question, call).toSorted((one, two) => (one.timestamp < two.timestamp ? 1 : -1))
  const groups = group && groupBy(found, (one) => [String(fieldOf(one, group.fieldName))])
  const newestFirst = groups ? [...groups.values()].flatMap(([newest]) => newest ?? []) : found
  const sorted = sort === 'timestamp' ? newestFirst.toReversed() : newestFirst
  const items = sorted.slice(start, start + limit).map((one) => describe(one, call.data))
  return { items, start, limit, itemsPerPage: limit, size: sorted.length }
}

function describe({ id, name, timestamp, personId, fields }: Happening, data: Data) {
  const file = data.contents.find(String(fields.attachmentContentId ?? fields.mediaContentId))
  const feed = findFeed(String(fields.feedId), data)
  return {
    id,
    name,
    timestamp,
    sourceId: personId,
    sourceName: data.people.find(personId)?.displayName,
    metadata: {
      ...fields,
      ...(file && { attachmentName: file.name, mediaContentType: file.type }),
      ...(feed && { feedType: kindOfFeed(feed) }),
    },
  }
}

const kindOfFeed = (feed: AnyFeed) => (kindOf(feed) === 'Playlist' ? 'Channel' : kindOf(feed))

function findReaders(question: SentQuestion, call: Call) {
  const { eventNames, filterCriterion = [], locationId, dateRanges } = question
  const filters = joinFilters(filterCriterion)
  const isAllowed = mayCountReaders(filters, call)
  return findHappenings(eventNames, call.data)
    .filter((one) => isAskedFor(one, dateRanges))
    .filter((one) => filters.every((filter) => fitsFilter(withFact(one, filter.fieldName, call.data), filter)))
    .filter((one) => isAllowed(one) && (!locationId || isAt(locationId, one, call.data)))
}

/** Several values of a field are a choice. */
const joinFilters = (groups: AnalyticsFilterGroup[]) =>
  [
    ...groupBy(
      groups.flatMap(({ filters }) => filters),
      ({ fieldName }) => [fieldName],
    ),
  ].map(([fieldName, filters]) => ({ fieldName, operator: 'In', value: filters.flatMap(({ value }) => value) }))

const { FieldName } = AnalyticsEnum

/** What an event doesn't tell itself. */
const facts: Record<string, (one: Happening, data: Data) => unknown> = {
  [FieldName.FeedId]: (one, data) => feedsOf(one, data).map(({ id }) => id),
  [FieldName.FeedTypes]: (one, data) => feedsOf(one, data).map(kindOf),
  [FieldName.IsPromoted]: (one, data) =>
    data.posts.find(String(fieldOf(one, 'postId')))?.promotingSchedule?.isEnabled ?? false,
  [FieldName.IsFollowing](one, data) {
    const person = data.people.find(one.personId)
    return person !== undefined && feedsOf(one, data).some((feed) => follows(person, feed, data))
  },
  [FieldName.UserAudience](one, data) {
    const person = data.people.find(one.personId)
    return person ? groupIdsOf(person, data) : []
  },
  [FieldName.SourceLocalTimeHour]: (one) => onClock(one, { hour: 'numeric', hourCycle: 'h23' }),
  [FieldName.SourceLocalDay]: (one) => onClock(one, { weekday: 'long' }),
}

/** With the field that is asked for, which goes before what the event itself says under that name. */
function withFact(one: Happening, fieldName: string | undefined, data: Data): Happening {
  const find = fieldName && facts[fieldName]
  return find ? { ...one, fields: { [fieldName]: find(one, data), ...one.fields } } : one
}

/** By the clock of whoever caused it. Without their time zone, nobody knows. */
function onClock(one: Happening, format: Intl.DateTimeFormatOptions): string | undefined {
  const timeZone = fieldOf(one, 'timeZone')
  if (!timeZone) return undefined
  const key = JSON.stringify([timeZone, format])
  const write =
    clocks.get(key) ?? new Intl.DateTimeFormat('en-GB', { ...format, timeZone: zoneNamed(String(timeZone)) })
  clocks.set(key, write)
  const text = write.format(new Date(one.timestamp))
  return format.hour ? String(Number(text)) : text
}

const clocks = new Map<string, Intl.DateTimeFormat>()

/** Those of its post, or the one that was opened. */
function feedsOf(one: Happening, data: Data): AnyFeed[] {
  const post = data.posts.find(String(fieldOf(one, 'postId')))
  const ids = post?.feedIds ?? [String(fieldOf(one, 'feedId'))]
  return ids.flatMap((id) => findFeed(id, data) ?? [])
}

/** What belongs to no location is the whole organisation's. */
function isAt(locationId: string, one: Happening, data: Data): boolean {
  const places = feedsOf(one, data).map(({ networkId }) => networkId)
  return places.some((id) => !id || withLocationsAbove(id, data).includes(locationId))
}

/**
 * Which of those events somebody may count: owners all, authors what became of their posts, and whoever runs a feed what
 * happens there. Refuses everybody else.
 */
function mayCountReaders(filters: ReturnType<typeof joinFilters>, call: Call): (one: Happening) => boolean {
  const { me, data } = call
  if (me.rights.includes(wholePortal)) return () => true
  if (hasRight(me, '#')) return (one) => isOfSameAccount(one, me)

  const idsIn = (name: string) =>
    filters.filter(({ fieldName }) => fieldName === name).flatMap(({ value }) => value.map(String))
  const [postIds, feedIds] = [idsIn(FieldName.PostId), idsIn(FieldName.FeedId)]
  const isRun = (feed: AnyFeed | undefined) => feed !== undefined && isOfSameAccount(feed, me) && runsFeed(feed, call)
  const isTheirs = (id: string) => {
    const post = data.posts.find(id)
    return post !== undefined && isOfSameAccount(post, me) && permissionOf(post, call).includes('d')
  }
  if (postIds.length > 0 && postIds.every(isTheirs)) return () => true
  if (postIds.length === 0 && feedIds.length > 0 && feedIds.every((id) => isRun(findFeed(id, data)))) return () => true
  const run = new Set([...data.feeds.all(), ...data.channels.all()].filter(isRun).map(({ id }) => id))
  if (postIds.length > 0 || feedIds.length > 0 || run.size === 0)
    throw new Refusal(403, 'These figures aren’t for you.')
  return (one) => feedsOf(one, data).some(({ id }) => run.has(id))
}
