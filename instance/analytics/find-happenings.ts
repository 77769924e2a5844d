import type { Data } from '../core/data'
import { derive, groupBy } from '../core/derive'
import type { AnalyticsEvent } from './analytics-event'
import { happening, type Happening, type ReadHappenings } from './happening'
import { madeUpPast } from './made-up-past'
import { madeUpReading } from './made-up-reading'
import { madeUpYear } from './made-up-year'

const noted = derive(['analyticsEvents'], ({ analyticsEvents }) => analyticsEvents.all().map(readEvent))

const sources: ReadHappenings[] = [
  noted,
  madeUpYear,
  madeUpReading,
  madeUpPast,
  ...Object.values(import.meta.glob<ReadHappenings>('../*/happenings.ts', { eager: true, import: 'happenings' })),
]

/** All that has happened under these names, or whatever has. */
export const findHappenings = (names: readonly string[] | undefined, data: Data): Happening[] =>
  sources.flatMap((read) => {
    const all = read(data)
    return names ? names.flatMap((name) => byName(all).get(name) ?? []) : all
  })

const groups = new WeakMap<Happening[], Map<string, Happening[]>>()

/** Sources answer the same list until something changes. */
function byName(all: Happening[]): Map<string, Happening[]> {
  const known = groups.get(all) ?? groupBy(all, ({ name }) => [name])
  groups.set(all, known)
  return known
}

function readEvent({ id, name, createdAt, personId, accountId, details }: AnalyticsEvent): Happening {
  const { origin, metaData, ...fields } = details as { origin?: string; metaData?: unknown }
  return happening({
    id,
    name,
    timestamp: createdAt,
    personId,
    accountId,
    origin,
    fields: { ...fields, ...readDetails(metaData) },
  })
}

/** As a list of keys with values, or as a record. */
const readDetails = (metaData: unknown): object =>
  Array.isArray(metaData)
    ? Object.fromEntries(metaData.map(({ key, value }: { key: string; value: unknown }) => [key, value]))
    : ((metaData as object | undefined) ?? {})
