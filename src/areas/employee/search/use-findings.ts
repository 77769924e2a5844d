import { useState } from 'react'
import { browseSearchService } from '~/data/search/browse-search-service'
import type { SearchHit } from '~/data/search/global-search-mapper'
import { typesOfTabs } from '~/data/search/search-tabs'
import { useRested } from '~/kit/layout/use-rested'
import { isConnected, useFederatedConnections } from '~/parts/search/connections/connections'
import { useCombinedSearchResults } from '~/parts/search/queries/combined-search'
import { useFoundDocuments } from '~/parts/search/queries/documents-search'
import { useAddRecentSearchResults } from '~/parts/search/queries/recent-searches'
import { GlobalSearchType } from '~/platform/enums/global-search-enums'
import { searchQuestion } from './search-question'
import { useSearchTabs } from './use-search-tabs'

/** Documents take a request to each service. They are looked for once people have stopped typing. */
const pauseForDocuments = 400

/** All that fits what people look for now. Whoever draws it watches `searchQuestion`. */
export function useFindings() {
  const { keyword, filters } = searchQuestion
  const tabs = useSearchTabs()
  const findable = typesOfTabs(tabs ?? [])
  const chosen = filters.types?.filter((type) => findable.includes(type)) ?? []
  const types = chosen.length > 0 ? chosen : findable

  const found = useCombinedSearchResults({
    keywords: keyword,
    filters: { ...filters, types },
    options: { enabled: tabs !== undefined },
  })
  const isLoading = found.isLoading || tabs === undefined
  const { data: connections } = useFederatedConnections()
  const hasDocuments =
    (connections?.items.some(isConnected) ?? false) && types.includes(GlobalSearchType.sharePointDocument)
  const documents = useFoundDocuments({
    keywords: useRested(keyword, pauseForDocuments),
    options: { enabled: hasDocuments && !hasContentFilter(filters) },
  })
  return {
    ...found,
    isLoading,
    /** Those that came with the list. Later ones would move it. */
    suggestions: useValueAtAnswer(JSON.stringify([keyword, filters]), found.suggestions, isLoading),
    types,
    /** Nothing for people without a connected service. */
    documents: hasDocuments && !hasContentFilter(filters) && keyword.trim() ? documents : undefined,
  }
}

const hasContentFilter = ({ tags = [], author = [], dateRange }: typeof searchQuestion.filters): boolean =>
  tags.length > 0 || author.length > 0 || dateRange !== undefined

function useValueAtAnswer<Value>(question: string, value: Value, isLoading: boolean): Value {
  const [kept, setKept] = useState({ question: '', value })
  if (isLoading || kept.question === question) return kept.value
  setKept({ question, value })
  return value
}

/** Whether people are looking for something. Otherwise they see what they have looked for before. */
export const isSearching = (): boolean =>
  searchQuestion.keyword.trim() !== '' || hasContentFilter(searchQuestion.filters)

/** Notes what people were looking for, and what they have opened. Never while they type. */
export function useNoteSearch(): (hit?: SearchHit) => void {
  const { mutate: add } = useAddRecentSearchResults()
  return (hit) => {
    const query = searchQuestion.keyword.trim()
    browseSearchService.saveRecentSearch(query)
    add({ recentQueries: query ? [{ query }] : [], recentResults: hit ? [hit] : [] })
  }
}
