import { isConnected, useFederatedConnections } from '~/parts/search/connections/connections'
import { listSearchTabs, type SearchTab } from './search-tabs'
import { useSearchTabs } from './use-search-tabs'

/** What the person can look through kind by kind. */
export function useTabs(): SearchTab[] {
  const { data: connections } = useFederatedConnections()
  return listSearchTabs(useSearchTabs() ?? [], connections?.items.some(isConnected) ?? false)
}
