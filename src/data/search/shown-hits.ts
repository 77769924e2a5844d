import { plainWords } from '~/platform/texts/plain-words'
import type { SearchHit } from './global-search-mapper'
import { withoutMarks } from './highlights'
import { fitsFilters, type SearchFilters } from './search-filters'

/** Records of different kinds may have the same id. */
export const keyOfHit = ({ type, id }: Pick<SearchHit, 'type' | 'id'>): string => `${type} ${id}`

/** What a list shows, and which search it is the answer to. */
export interface ShownHits {
  search: string
  hits: readonly SearchHit[]
}

interface SearchProgress {
  /** Another one for other words or filters. */
  search: string
  words: string
  filters?: SearchFilters
  /** People have chosen an order, and the server keeps to it. */
  isSorted?: boolean
  /** All hits that have arrived so far, in the server's order. */
  found: readonly SearchHit[]
  /** Enough has arrived to show something. */
  isReady: boolean
}

/**
 * What the list shows next. Until a new search is ready, that is what still fits the words. From then on nothing in it
 * moves: what arrives later goes below. The same record comes back where nothing changes.
 */
export function followSearch(shown: ShownHits, progress: SearchProgress): ShownHits {
  const { search, words, filters = {}, isSorted, found, isReady } = progress
  if (shown.search === search) {
    const known = new Set(shown.hits.map(keyOfHit))
    const later = found.filter((hit) => !known.has(keyOfHit(hit)))
    return later.length > 0 ? { search, hits: [...shown.hits, ...onlyOnce(later)] } : shown
  }
  if (isReady) return { search, hits: isSorted ? onlyOnce(found) : sortByName(onlyOnce(found), words) }
  const fitting = shown.hits.filter((hit) => hasFoundWords(hit, words) && fitsFilters(hit, filters))
  return fitting.length < shown.hits.length ? { ...shown, hits: fitting } : shown
}

const onlyOnce = (hits: readonly SearchHit[]) => [...new Map(hits.map((hit) => [keyOfHit(hit), hit])).values()]

/** Names that begin with the words, then names that hold them, then the rest. */
function sortByName(hits: readonly SearchHit[], words: string): SearchHit[] {
  const wanted = plainWords(words).trim()
  const rankOf = (hit: SearchHit) => {
    const name = plainWords(nameOfHit(hit)).trim()
    if (name.startsWith(wanted)) return 0
    return hasWords(name, wanted) ? 1 : 2
  }
  return hits
    .map((hit) => ({ hit, rank: rankOf(hit) }))
    .toSorted((one, other) => one.rank - other.rank)
    .map(({ hit }) => hit)
}

/** Empty for posts that have only a text. */
export const nameOfHit = (hit: SearchHit): string => ('title' in hit && hit.title) || hit.name

const hasWords = (text: string, words: string) => words.split(' ').every((word) => text.includes(word))

/** As far as the hit itself tells: its words may also stand in a part of the text that only the server has. */
function hasFoundWords(hit: SearchHit, words: string): boolean {
  const texts = Object.entries(hit).flatMap(([field, value]) =>
    typeof value === 'string' && !/(id|url|type)$/i.test(field) ? value : [],
  )
  const fragments = Object.values(hit.highlights).flat().map(withoutMarks)
  return hasWords(plainWords([...texts, ...fragments].join(' ')), plainWords(words).trim())
}
