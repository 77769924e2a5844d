/*
 * Turns one item into a post, or updates the post that the same item made before. The mapping's
 * filters decide whether the item counts at all, and the connector's outputs decide which feeds it
 * goes to; if either leaves nothing, the item is passed over without a log entry. What remains is
 * read field by field, compared with the stored posts, and written only if it differs. The log
 * comes last because it names the post's id.
 */
import type { FieldMappings, ServerOutputRule, SourceFilter } from '~/data/feed-connectors/connector'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { PostOriginEnums } from '~/platform/enums/post-origin-enums'
import type { Data } from '../core/data'
import { newRecord } from '../core/table'
import { post, type Post } from '../posts/post'
import type { ConnectorLog, StoredConnector } from './connector'
import { readField } from './payloads'

declare module '../posts/post' {
  interface Post {
    /** Of a post that a connector has brought: from where, and which item it was. */
    broughtBy?: { connectorId: string; sourceId: string; externalId: string }
  }
}

type Mapping = StoredConnector['sourceMappings'][number]

/** Makes a post of something at a source, or brings the one up to date that was made of it. Each try is noted. */
export function takeItem(connector: StoredConnector, mapping: Mapping, item: object, data: Data): void {
  const { mappings: [fields = {}] = [], postTypeMappings: [types] = [], configuration } = mapping
  if (!(types?.filters ?? []).every((filter) => fits(readField(item, filter.property), filter))) return
  const read = (property: keyof FieldMappings) => readFirst(item, fields[property])
  const sourceId = configuration?.sourceId ?? mapping.id
  // An output without filters takes every item; otherwise all its rules must agree. An Include
  // rule has to fit, and any other rule must not: if such a rule fits, `true === false` drops the
  // output.
  const chosen = connector.outputs.filter(({ filters = [] }) =>
    filters.every((rule) => {
      const values = rule.property === 'Source' ? [sourceId] : read(rule.property as 'titleFields')
      return fits(values, rule) === (rule.rule === FeedConnectorEnums.Rule.Include)
    }),
  )
  // Two outputs may name the same feed; the set keeps it from being listed twice.
  const feedIds = [...new Set(chosen.flatMap((output) => output.feedIds))]
  if (feedIds.length === 0) return

  const [title] = read('titleFields')
  const transactionId = newRecord().id
  if (!title) return note({ transactionId, status: 'Failed', description: 'The item has no title.', feedPost: null })
  // This triple is how a later reading finds the post again. Without an external id the title
  // takes its place, so an item whose title then changes counts as a new one.
  const broughtBy = { connectorId: connector.id, sourceId, externalId: read('externalIdFields')[0] ?? title }
  const [email] = read('authorEmailFields')
  const author = data.people.all().find((person) => person.email.toLowerCase() === email?.toLowerCase())
  // An author found by address, in upper or lower case, goes before the default. The default comes
  // from the first chosen output that has one; without either, the post has no author.
  const authorId = author?.id ?? chosen.find(({ defaultAuthorId }) => defaultAuthorId)?.defaultAuthorId
  const [startAt, endAt] = [readMoment('scheduleStartAtFields'), readMoment('scheduleEndAtFields')]
  // One of the two moments is enough for a schedule. `slice(0, 19)` keeps the ISO text up to the
  // seconds and cuts ".000Z", since the zone stands beside it.
  const made: Partial<Post> & Pick<Post, 'title'> = {
    title,
    caption: read('captionFields').join(' '),
    article: read('articleFields').join('\n') || undefined,
    tags: read('tagsFields'),
    feedIds,
    authorIds: authorId ? [authorId] : [],
    postType: postTypes[mapping.defaultPostType ?? 'UserPost'] ?? 'Text',
    ...(mapping.defaultPostType === 'EventPost' && {
      postSettings: {
        startAt: read('eventStartAtFields')[0],
        endAt: read('eventEndAtFields')[0],
        isAllDay: read('eventIsAllDayFields')[0] === 'true',
      },
    }),
    ...((startAt ?? endAt) && {
      schedule: { timeZone: 'UTC', startDate: startAt?.slice(0, 19), endDate: endAt?.slice(0, 19) },
    }),
    postOrigin: {
      name: connector.name ?? 'Untitled',
      status: connector.status,
      editingRule: connector.postEditingRule ?? PostOriginEnums.EditingRule.Editable,
    },
  }

  const known = data.posts.all().find((one) => isDeepEqual(one.broughtBy, broughtBy))
  // A post with a `syncStatus` is left as it is. Otherwise `made` is laid over the stored post,
  // which keeps the order of its keys, so equal texts mean that nothing would change. Neither case
  // writes a log entry.
  if (known && (known.postOrigin?.syncStatus || isDeepEqual({ ...known, ...made }, known))) return
  const { id } = known
    ? data.posts.change(known.id, made)
    : data.posts.add({ ...post(made), ...newRecord(), publishedAt: new Date().toISOString(), broughtBy })
  if (!known) {
    // Read afresh, since the callers fetched `connector` before their loop and earlier items may
    // have raised the count since. Updates don't count.
    const { postsCreated } = data.connectors.get(connector.id)
    data.connectors.change(connector.id, { postsCreated: postsCreated + 1, lastSourceEvent: new Date().toISOString() })
  }
  // An address that matches nobody gives a warning even when a default author has filled the gap.
  note({
    postId: id,
    transactionId,
    ...(email && !author
      ? { status: 'Warning', description: `Nobody here has the address ${email}.` }
      : { status: 'Success' }),
    feedPost: {
      title,
      caption: made.caption,
      tags: made.tags,
      externalId: broughtBy.externalId,
      ...((startAt ?? endAt) && { schedule: { startAt, endAt } }),
    },
  })

  function readMoment(property: 'scheduleStartAtFields' | 'scheduleEndAtFields'): string | undefined {
    // A missing field and an unreadable one both parse to NaN and count as no moment;
    // `toISOString` would throw on them.
    const moment = Date.parse(read(property)[0] ?? '')
    return Number.isNaN(moment) ? undefined : new Date(moment).toISOString()
  }

  function note(log: Omit<ConnectorLog, 'id' | 'createdAt' | 'updatedAt' | 'connectorId'>): void {
    data.connectorLogs.add({ ...newRecord(), connectorId: connector.id, ...log })
  }
}

const postTypes: Readonly<Record<string, Post['postType']>> = {
  UserPost: 'Text',
  EventPost: 'Event',
  Page: 'Page',
  Story: 'Story',
}

/** The first of the expressions that has a value. */
function readFirst(item: object, expressions: unknown): string[] {
  const list = Array.isArray(expressions) ? expressions.map(String) : []
  // If the first expression finds nothing and the second finds two values, both values of the
  // second are the answer. Values of different expressions are never mixed.
  return list.map((expression) => readField(item, expression)).find((values) => values.length > 0) ?? []
}

function fits(
  found: string[],
  { operator, values = [] }: Pick<SourceFilter | ServerOutputRule, 'operator' | 'values'>,
) {
  // Two values found with 'IsNotEmpty' give `false === false`, so it fits.
  if (operator === 'IsEmpty' || operator === 'IsNotEmpty') return (found.length === 0) === (operator === 'IsEmpty')
  const isWhole = operator === 'Equals' || operator === 'NotEquals'
  const texts = found.map((text) => text.toLowerCase())
  // One match between any wanted and any found value is enough, whatever the case of the letters.
  // With 'NotEquals', wanted "a" and "b" and found "B", `isFound` is true and the filter doesn't
  // fit; with nothing found, it does.
  const isFound = values
    .map((value) => value.toLowerCase())
    .some((value) => texts.some((text) => (isWhole ? text === value : text.includes(value))))
  return isFound === !operator.startsWith('Not')
}

/**
 * Compares JSON texts: the order of keys counts, and fields that are undefined are ignored.
 */
const isDeepEqual = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)
