import type { InsightFilter } from './insight-query'

/** What is chosen for a field. */
export const valuesOf = (filters: readonly InsightFilter[], fieldName: string): readonly string[] =>
  filters.filter((filter) => filter.fieldName === fieldName).flatMap(({ value }) => value)

/** A text is the one value that counts, a list a choice. Without any, nothing is left out. */
export function withInsightFilter(
  filters: readonly InsightFilter[],
  fieldName: string,
  value: string | readonly string[],
): InsightFilter[] {
  const others = filters.filter((filter) => filter.fieldName !== fieldName)
  return value.length === 0
    ? others
    : [...others, { fieldName, operator: typeof value === 'string' ? 'Equal' : 'In', value }]
}

/**
 * For an address: "IsFollowing[Equal]:true;UserAudience[In]:a,b". Values are encoded, since they may have these signs too,
 * and so is the whole, as older clients expect it.
 */
export const writeInsightFilters = (filters: readonly InsightFilter[]): string =>
  encodeURIComponent(filters.map(writeFilter).join(';'))

const writeFilter = ({ fieldName, operator, value }: InsightFilter) =>
  `${fieldName}[${operator}]:${[value].flat().map(encodeURIComponent).join(',')}`

/** Addresses can be typed: what isn't a filter is left out. */
export const readInsightFilters = (text = ''): InsightFilter[] =>
  decode(text).split(';').filter(Boolean).flatMap(readFilter)

function readFilter(text: string): InsightFilter[] {
  const [, fieldName, operator, value] = /^([^:]+)\[(Equal|In)\]:(.+)$/.exec(text) ?? []
  if (!fieldName || !value) {
    console.warn(`Invalid filter format: ${text}`)
    return []
  }
  return [
    operator === 'In'
      ? { fieldName, operator, value: value.split(',').map(decode) }
      : { fieldName, operator: 'Equal', value: decode(value) },
  ]
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}
