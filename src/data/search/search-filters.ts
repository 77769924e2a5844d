import dayjs from 'dayjs'
import { type GlobalSearchType, SearchDateRange, type SearchSource } from '~/platform/enums/global-search-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { SearchHit } from './global-search-mapper'
import { kindOfHit } from './hit-words'

/** What people narrow a search to. */
export interface SearchFilters {
  /** Without any, all kinds that the person may find. */
  types?: GlobalSearchType[]
  sources?: ValueOf<typeof SearchSource>[]
  dateRange?: ValueOf<typeof SearchDateRange>
  /** Ids of people. */
  author?: string[]
  tags?: string[]
}

/** Only contents have tags, authors and a date. */
export const hasContentFilter = ({ tags = [], author = [], dateRange }: SearchFilters): boolean =>
  tags.length > 0 || author.length > 0 || dateRange !== undefined

/** Whether a hit of an earlier search still belongs to this one. */
export function fitsFilters(hit: SearchHit, { types = [], tags = [], author = [], dateRange }: SearchFilters): boolean {
  const ownTags = ('tags' in hit && hit.tags) || []
  const authors: { id?: string }[] = 'authors' in hit ? hit.authors : []
  const publishedAt = 'publishedAt' in hit ? hit.publishedAt : undefined
  return (
    (types.length === 0 || types.includes(kindOfHit(hit))) &&
    (tags.length === 0 || tags.some((tag) => ownTags.includes(tag))) &&
    (author.length === 0 || authors.some(({ id = '' }) => author.includes(id))) &&
    (!dateRange || (publishedAt !== undefined && publishedAt >= beginningOfRange(dateRange)))
  )
}

/** Whole days, so that all pages of a list mean the same. */
export function beginningOfRange(range: NonNullable<SearchFilters['dateRange']>): Date {
  const today = dayjs().startOf('day')
  const beginnings = {
    [SearchDateRange.lastSevenDays]: today.subtract(7, 'day'),
    [SearchDateRange.lastThirtyDays]: today.subtract(30, 'day'),
    [SearchDateRange.lastTwoMonths]: today.subtract(2, 'month'),
    [SearchDateRange.lastSixMonths]: today.subtract(6, 'month'),
  }
  return beginnings[range].toDate()
}
