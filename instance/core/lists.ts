import { fold } from './fold'
import { Refusal } from './refusal'
import type { Call } from './service'
import { omit } from './table'

/** What a list request asks for, by names in small letters: from the address, or from the body of a search. */
export type Query = Record<string, string>

/** Reads it from an address, and from the body of a search. There, null is as good as nothing. */
export function readQuery(address: string, body: unknown): Query {
  const sent = Object.entries(body ?? {}).filter(([, value]) => value !== null)
  const fields = [...sent, ...new URL(address).searchParams]
  return Object.fromEntries(fields.map(([name, value]) => [name.toLowerCase(), String(value)]))
}

/** How the items of a list can be chosen. Each field that clients see is a filter and something to sort by. */
export interface Choice<Item> {
  /** The fields in which keywords are looked for, or the text; without them, the name. */
  search?: readonly (keyof Item & string)[] | ((item: Item) => string)
  /** Filters that are more than a field's value. */
  filters?: Record<string, (item: Item, values: string[], call: Call) => boolean>
}

const largestPage = 999
/** For whoever doesn't say how many they want. So few that nobody takes them for the whole list. */
const unaskedPage = 2

/** A page by position. A `limit` of 0 only counts. Of long lists, `show` makes only what goes out. */
export function pageOf<Item extends object>(
  items: Item[],
  call: Call,
  choice: Choice<Item> = {},
  show?: (item: Item) => object,
) {
  const { query } = call
  const chosen = choose(items, call, choice)
  const limit = limitOf(query)
  if (limit === 0) return { size: chosen.length }
  const start = Number(query.start) || 0
  const page = chosen.slice(start, start + limit)
  return { items: withFields(show ? page.map(show) : page, query), start, limit, size: chosen.length }
}

/**
 * A page by cursor, which names the last item sent, so that nothing comes twice when the list grows meanwhile.
 * Services call it `nextPage` or `nextPageCursor`.
 */
export function cursorPageOf<Item extends { id: string }>(
  items: Item[],
  call: Call,
  choice: Choice<Item>,
  cursorName: 'nextPage' | 'nextPageCursor',
  show?: (item: Item) => object,
) {
  const { query } = call
  const chosen = choose(items, call, choice)
  const limit = limitOf(query)
  if (limit === 0) return { size: chosen.length }
  const start = startAfter(chosen, query.nextpage ?? query.cursor ?? query.page)
  const end = start + limit
  const page = chosen.slice(start, end)
  const isEndOfPage = end >= chosen.length
  return {
    items: withFields(show ? page.map(show) : page, query),
    isEndOfPage,
    ...(isEndOfPage ? {} : { [cursorName]: cursorAfter(page.at(-1), end) }),
  }
}

/** The same request without its filters, for items that have been chosen already. */
export const onlyPageOf = <Asked extends Pick<Call, 'query'>>(call: Asked, also: string[] = []): Asked => ({
  ...call,
  query: Object.fromEntries(Object.entries(call.query).filter(([name]) => [...placesInLists, ...also].includes(name))),
})

/** The same request without its words, for lists that nobody can search by them. */
export const withoutWords = <Asked extends Pick<Call, 'query'>>(call: Asked): Asked => ({
  ...call,
  query: omit(call.query, ['keyword', 'keywords']),
})

const placesInLists = ['start', 'limit', 'page', 'nextpage', 'cursor']

/**
 * Those items that fit the filters and keywords, in the order that is asked for. With "op=Or" one filter is enough, but
 * they are still looked for in one place, and displays only among those that are published to in this way.
 */
export function choose<Item extends object>(
  items: Item[],
  call: Call,
  { search = [], filters = {} }: Choice<Item> = {},
): Item[] {
  const fields = [...new Set(items.flatMap((item) => Object.keys(item)))]
  const tests = readFilters(call, fields, filters)
  const always = tests.filter(({ name }) => isSameName(name, 'networkid') || isSameName(name, 'publishmode'))
  const others = tests.filter((test) => !always.includes(test))
  const isAnyEnough = call.query.op?.toLowerCase() === 'or' && others.length > 0
  const words = fold(call.query.keyword ?? call.query.keywords ?? '').split(/\s+/)

  const chosen = items.filter((item) => {
    const isFitting =
      always.every(({ fits }) => fits(item)) &&
      (isAnyEnough ? others.some(({ fits }) => fits(item)) : others.every(({ fits }) => fits(item)))
    const text = fold(typeof search === 'function' ? search(item) : writeFields(item, search))
    return isFitting && words.every((word) => text.includes(word))
  })
  return sorted(chosen, call.query.sort, fields)
}

const writeFields = (item: object, fields: readonly string[]) =>
  (fields.length > 0 ? fields : ['name']).map((field) => textOf(item, field)).join(' ')

/** Filters for the beginning and the end of a stretch of time, such as "startUpdatedAt" and "endUpdatedAt". */
export const momentFilters = <Field extends string>(...fields: Field[]) =>
  Object.fromEntries(
    fields.flatMap((field) => {
      const name = `${field.charAt(0).toUpperCase()}${field.slice(1)}`
      const momentOf = (item: { [Name in Field]?: string }) => Date.parse(item[field] ?? '')
      return [
        [
          `start${name}`,
          (item: { [Name in Field]?: string }, [start = '']: string[]) => momentOf(item) >= Date.parse(start),
        ],
        [`end${name}`, (item: { [Name in Field]?: string }, [end = '']: string[]) => momentOf(item) <= Date.parse(end)],
      ]
    }),
  ) as Record<string, (item: { [Name in Field]?: string }, values: string[]) => boolean>

/** The values of a filter, which are separated by commas. */
export const listOf = (text = ''): string[] =>
  text
    .split(',')
    .map((value) => value.trim())
    .filter(Boolean)

/** Everything else in a query is a filter. */
const notFilters = new Set('start page limit pagecount nextpage cursor sort keyword keywords field op'.split(' '))

function readFilters<Item extends object>(
  call: Call,
  fields: string[],
  filters: NonNullable<Choice<Item>['filters']>,
): { name: string; fits: (item: Item) => boolean }[] {
  return Object.entries(call.query).flatMap(([name, text]) => {
    const values = listOf(text)
    if (notFilters.has(name) || values.length === 0) return []
    const filter = Object.entries(filters).find(([filterName]) => isSameName(filterName, name))?.[1]
    if (filter) return [{ name, fits: (item: Item) => filter(item, values, call) }]
    const field = fields.find((fieldName) => isSameName(fieldName, name))
    return field ? [{ name, fits: (item: Item) => hasValue(item, field, values) }] : []
  })
}

/** Names of filters come in any case, and for one value or for several. */
function isSameName(name: string, other: string): boolean {
  const [one, two] = [name.toLowerCase(), other.toLowerCase()]
  return one === two || [`${one}s`, `${one}es`].includes(two) || [`${two}s`, `${two}es`].includes(one)
}

function hasValue(item: object, field: string, values: string[]): boolean {
  const value = valueOf(item, field)
  const texts = (Array.isArray(value) ? value : [value]).map((one) => fold(String(one)))
  return values.some((wanted) => texts.includes(fold(wanted)))
}

/** The value of a field; of a field with details, such as whether it is visible, the value in it. */
function valueOf(item: object, field: string): unknown {
  const value: unknown = Reflect.get(item, field)
  return typeof value === 'object' && value !== null && 'value' in value ? value.value : value
}

const textOf = (item: object, field: string) => String(valueOf(item, field) ?? '')

const inOrder = new Intl.Collator('en', { numeric: true, sensitivity: 'base' }).compare

function sorted<Item extends object>(items: Item[], sort = '', fields: string[]): Item[] {
  const name = sort.replace('-', '').toLowerCase()
  // "updated", "updateDate" and "updatedAt" are one.
  const names = [name, `${name}at`, name.replace(/date$/, 'dat')]
  const field = fields.find((field) => names.includes(field.toLowerCase()))
  if (!field) return items
  const direction = sort.startsWith('-') ? -1 : 1
  // What has no value stands at the end in both directions.
  return items.toSorted((one, two) => {
    const [first, second] = [textOf(one, field), textOf(two, field)]
    return Number(!first) - Number(!second) || direction * inOrder(first, second)
  })
}

function limitOf({ limit }: Query): number {
  const size = limit === undefined ? unaskedPage : Number(limit)
  if (!Number.isInteger(size) || size < 0) throw new Refusal(400, 'The limit isn’t a number from 0 on.')
  return Math.min(size, largestPage)
}

/** Only the fields that were asked for, and the id. */
function withFields(items: object[], { field }: Query): object[] {
  const wanted = listOf(field).map((name) => name.toLowerCase())
  if (wanted.length === 0) return items
  return items.map((item) => {
    const entries = Object.entries(item).filter(([name]) => name === 'id' || wanted.includes(name.toLowerCase()))
    return Object.fromEntries(entries)
  })
}

/** Safe in an address as it is: clients don't encode cursors. */
const cursorAfter = (item: { id: string } | undefined, position: number) =>
  Buffer.from(`${position}/${item?.id}`).toString('base64url')

function startAfter(items: { id: string }[], cursor = ''): number {
  const [, position, id] = /^(\d+)\/(.+)$/.exec(Buffer.from(cursor, 'base64url').toString()) ?? []
  const last = items.findIndex((item) => item.id === id)
  // The item may be gone; then its old position is the best guess.
  return last < 0 ? Number(position ?? 0) : last + 1
}
