import { searchTypesToTabNames } from '~/data/search/search-tabs'
import { type QuickActionItem, universalSearchService } from '~/data/search/universal-search-service'
import { GlobalSearchType } from '~/platform/enums/global-search-enums'
import { UniversalSearchEnums } from '~/platform/enums/universal-search-enums'
import { useMayPost } from './search-rights'

interface ActionSearch {
  keywords: string
  /** The kinds that somebody may find: who finds no visits, invites nobody. */
  types: readonly GlobalSearchType[]
}

/** What people can start with the words that they type. Those who may post nowhere are offered nothing. */
export function useGlobalQuickActions({ keywords, types }: ActionSearch): { data: QuickActionItem[] } {
  const { data: canPost = false } = useMayPost()
  if (!canPost || keywords === '' || types.length === 0) return { data: [] }
  const criteria = { keywords, types: [UniversalSearchEnums.Types.QuickAction, ...searchTypesToTabNames(types)] }
  const { items } = universalSearchService.findQuickActions(criteria, {
    canPost,
    canCreateEvent: types.includes(GlobalSearchType.eventPost),
    canCreateReservation: types.includes(GlobalSearchType.reservation),
    canInviteVisitor: types.includes(GlobalSearchType.visitor),
  })
  return { data: items }
}
