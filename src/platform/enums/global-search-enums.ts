import type { ValueOf } from './value-of'

/** What the global search finds, and how it is asked. The values travel to the server and stand in addresses. */

export const GlobalSearchType = {
  app: 'app',
  attachment: 'attachment',
  channel: 'channel',
  channelGroup: 'channelGroup',
  eventPost: 'event',
  /** Asked for as `post`; hits are then chosen by their type. */
  video: 'video',
  page: 'page',
  story: 'story',
  post: 'post',
  place: 'place',
  praise: 'praise',
  poll: 'poll',
  question: 'question',
  topic: 'topic',
  visitor: 'visitor',
  community: 'community',
  user: 'user',
  reservation: 'reservation',
  /** Found in a source outside the organisation's own. */
  sharePointDocument: 'orvanti.federated.sharepoint',
} as const
export type GlobalSearchType = ValueOf<typeof GlobalSearchType>

export const nonContentSearchTypes = [
  GlobalSearchType.app,
  GlobalSearchType.channelGroup,
  GlobalSearchType.place,
  GlobalSearchType.reservation,
  GlobalSearchType.visitor,
] as const

export const SearchSource = { local: 'Local', federatedSearch: 'FederatedSearch' } as const

export const SearchDateRange = {
  lastSevenDays: 'lastSevenDays',
  lastThirtyDays: 'lastThirtyDays',
  lastTwoMonths: 'lastTwoMonths',
  lastSixMonths: 'lastSixMonths',
} as const

/** The parts of an answer, which come one by one. */
export const SearchResultKind = {
  suggestions: 'Suggestions',
  cursor: 'Cursor',
  engineResult: 'EngineResult',
  legacyResult: 'LegacyResult',
  federatedResult: 'FederatedSearchResult',
} as const

export const SearchSortField = { Undefined: 'Undefined', Name: 'Name', Added: 'Added' } as const
export const SearchSortOrder = { Undefined: 'Undefined', Ascending: 'Ascending', Descending: 'Descending' } as const
