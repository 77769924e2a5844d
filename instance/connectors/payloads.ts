import type { SourceFields } from '~/data/feed-connectors/sources'
import { readXmlText } from '../core/xml'
import { connectorRefusal } from './connector'

/** The items in what a source sends: a list, a record with a list in it, or the record itself. */
export function itemsIn(payload: string): object[] {
  const content = parse(payload.trim())
  const channel = valueAt(valueAt(content, 'rss'), 'channel') ?? content
  if (Array.isArray(channel)) return channel.filter(isRecord)
  const list = Object.values(channel ?? {}).find((value) => Array.isArray(value) && value.some(isRecord))
  const single = valueAt(channel, 'item')
  return (list ?? [single ?? channel]).filter(isRecord)
}

/** What can be chosen of an item. A record in it is a group, and holds the others. */
export function fieldsOf(item: object, path = '$', names = ''): SourceFields['fields'] {
  return Object.entries(item).flatMap(([name, value]) => {
    const isList = Array.isArray(value)
    const id = `${path}['${name}']${isList ? '[*]' : ''}`
    const displayName = `${names}${name}`
    const inner: unknown = isList ? value[0] : value
    if (!isRecord(inner)) return [{ id, displayName, type: typeof inner }]
    return [{ id, displayName, type: 'group' }, ...fieldsOf(inner, id, `${displayName} / `)]
  })
}

/** The values of a field, such as "$['authors'][*]['email']". */
export function readField(item: unknown, expression: string): string[] {
  let found = [item]
  for (const [, name] of expression.matchAll(/\['([^']*)'\]/g)) {
    // SharePoint ends some with "['..']", which means the field itself.
    if (name !== undefined && name !== '..') found = found.flatMap((value) => valueAt(value, name) ?? [])
  }
  return found.filter((value) => !isRecord(value) && value !== '').map(String)
}

function parse(payload: string): unknown {
  try {
    return JSON.parse(payload)
  } catch {
    if (payload.startsWith('<')) return readElements(payload)
    throw connectorRefusal({ message: 'This is neither JSON nor XML.' })
  }
}

/** Elements as a record. Those of one name are a list, and attributes say nothing here. */
function readElements(xml: string): unknown {
  const text = xml.replaceAll(/<\?.*?\?>|<!--.*?-->|<!DOCTYPE[^>]*>/gs, '')
  const elements = [...text.matchAll(/<([\w:-]+)(?:\s[^>]*)?(?:\/>|>(.*?)<\/\1>)/gs)]
  if (elements.length === 0 || /^\s*<!\[CDATA\[/.test(text)) return readText(text)
  const record: Record<string, unknown> = {}
  for (const [, name = '', inner = ''] of elements) {
    const value = readElements(inner)
    record[name] = name in record ? [record[name], value].flat() : value
  }
  return record
}

const readText = (text: string): string => readXmlText(text.replaceAll(/<!\[CDATA\[(.*?)\]\]>/gs, '$1'))

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const valueAt = (value: unknown, name: string): unknown =>
  isRecord(value) ? (Reflect.get(value, name) ?? undefined) : undefined
