import { quickPostHelper } from '~/data/posts/quick-post-helper'
import { MessageStreamingConstants } from '~/platform/enums/message-streaming-constants'
import { UniversalSearchEnums } from '~/platform/enums/universal-search-enums'
import { address, withQuery } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import { allTasks, createTask, type Task } from '~/platform/requests/task'
import type { JobCallbacks } from '~/platform/streams/job-follower'
import { jobsStreamingService } from '~/platform/streams/jobs-streaming-service'
import type { StreamMessage } from '~/platform/streams/stream-message'
import { hasForm } from '~/platform/texts/plain-words'
import { getLanguage } from '~/platform/texts/texts'
import { federatedSearchClient } from './federated-search-client'
import { type ContentHit, globalSearchMapper, type SearchHit } from './global-search-mapper'
import type { QuickActionKey, QuickActionPermissions, QuickActions } from './quick-actions'
import type { ServerSearchHit } from './sent-hit'
import type { ServerSearchItem, ServerSearchItemGroup } from './sent-item'
import { universalSearchMapper, type SearchItem, type SearchItemGroup } from './universal-search-mapper'

/** What a global search asks for. Its filters and sources go to the server as the screen names them. */
export interface GlobalSearchCriteria {
  start?: number
  limit?: number
  /** Values of `GlobalTypes`. */
  types?: string[]
  filters?: object
  sources?: unknown[]
  /** Only for a streamed search. */
  forceLegacyTypes?: unknown
  sortField?: string
  sortOrder?: string
  nextCursor?: string
  weightOverrides?: object
}

export interface GlobalSearchResult extends ResultPosition {
  hits: ContentHit[]
  suggestions: unknown[]
}

interface ResultPosition {
  /** The server hasn't read everything yet, so more may be found later. */
  isStillIngesting?: boolean
  nextCursor?: string
  hasMore?: boolean
  start?: number
  size?: number
}

export interface RecentSearches {
  recentQueries: RecentQuery[]
  recentResults?: ContentHit[]
}

/** New ones come without an id. */
export interface RecentQuery {
  id?: string
  query: string
}

/** What a type-ahead search asks for. */
export interface ItemCriteria {
  keywords?: string
  limit?: number
  start?: number
  sortBy?: string
  timezone?: string
  limitpertype?: number
  /** Values of `Types`. "QuickAction" and "Event" only say which quick actions are wanted. */
  types?: string[]
}

export interface ItemPage<Item> {
  limit?: number
  start?: number
  size: number
  items: Item[]
}

export interface QuickActionItem {
  resourceId: QuickActionKey
  id: QuickActionKey
  actionType: QuickActionKey
  type: 'QuickAction'
  name: string
  priority: number
}

type QuickActionGroup = SearchItemGroup<QuickActionItem>

interface SentRecentSearches {
  recentQueries: RecentQuery[]
  recentResults?: ServerSearchHit[]
}

const { Types } = UniversalSearchEnums
const { SpotlightStream } = MessageStreamingConstants.Topics

/** Searches everything that the employee app shows. */
export const universalSearchService = {
  ...federatedSearchClient,

  globalSearch: (query: string, criteria: GlobalSearchCriteria = {}): Task<GlobalSearchResult> =>
    sendHttpRequest<ResultPosition & { suggestions?: unknown[]; items?: ServerSearchHit[] }>({
      method: 'POST',
      url: address`${base()}/search`,
      data: createSearchBody(query, { ...criteria, forceLegacyTypes: undefined }),
    }).map(({ isStillIngesting, nextCursor, hasMore, start, size, suggestions = [], items = [] }) => ({
      isStillIngesting,
      nextCursor,
      hasMore,
      start,
      size,
      suggestions,
      hits: mapHits(items),
    })),

  /**
   * The same, but the server sends its results one after the other. Answers the function that ends it; so does
   * cancelling the task, at any time.
   */
  globalSearchStream: (query: string, callbacks: JobCallbacks, criteria: GlobalSearchCriteria = {}): Task<() => void> =>
    createTask((work) => {
      let isOver = false
      let end = () => {}
      const request = sendHttpRequest<{ jobId: string }>({
        method: 'POST',
        url: address`${base()}/search/stream`,
        data: createSearchBody(query, criteria),
      })
      request.then(({ jobId }) => {
        end = jobsStreamingService.subscribe(SpotlightStream, jobId, callbacks, () =>
          universalSearchService.listGlobalSearchStreamMessages(jobId),
        )
        // The first message may have been all that somebody wanted.
        if (isOver) end()
        work.resolve(end)
      }, work.reject)
      return () => {
        isOver = true
        request.cancel()
        end()
      }
    }),

  listGlobalSearchStreamMessages: (jobId: string): Task<StreamMessage[]> =>
    sendHttpRequest<{ messages?: StreamMessage[] }>({ url: address`${base()}/search/stream/${jobId}` }).map(
      ({ messages = [] }) => messages,
    ),

  /** What the person has searched for and opened, on every device. */
  getRecentResults: (): Task<RecentSearches> =>
    sendHttpRequest<SentRecentSearches>({ url: address`${base()}/search/recent` }).map(mapRecentSearches),
  addRecentResults: (
    recentQueries: RecentQuery[] | undefined,
    recentResults?: Pick<SearchHit, 'id' | 'type'>[],
  ): Task<RecentSearches> =>
    sendHttpRequest<SentRecentSearches>({
      method: 'POST',
      url: address`${base()}/search/recent`,
      data: { recentQueries, recentResults: recentResults?.map(globalSearchMapper.mapRecentResult) },
    }).map(mapRecentSearches),
  deleteAllRecentResults: (): Task<void> =>
    sendHttpRequest({ method: 'DELETE', url: address`${base()}/search/recent` }).map(() => {}),
  deleteRecentSearchResult: (id: string): Task<void> =>
    sendHttpRequest({ method: 'DELETE', url: address`${base()}/search/recent/results/${id}` }).map(() => {}),
  deleteRecentSearchQuery: (id: string): Task<void> =>
    sendHttpRequest({ method: 'DELETE', url: address`${base()}/search/recent/queries/${id}` }).map(() => {}),

  getItems: (criteria?: ItemCriteria): Task<ItemPage<Partial<SearchItem>>> =>
    sendHttpRequest<Partial<ItemPage<ServerSearchItem>>>({
      url: withQuery(address`${base()}/items`, universalSearchService.constructCriteriaUrl(criteria)),
    }).map(({ limit, start, size = 0, items = [] }) => ({
      limit,
      start,
      size,
      items: items.map(universalSearchMapper.mapItems),
    })),

  /** The same in groups, one for each kind. */
  searchItemByTypes: (criteria?: ItemCriteria): Task<ItemPage<SearchItemGroup>> =>
    sendHttpRequest<Partial<ItemPage<ServerSearchItemGroup>>>({
      url: withQuery(address`${base()}/itemsbytypes`, universalSearchService.constructCriteriaUrl(criteria)),
    }).map(({ limit, start, size = 0, items = [] }) => ({
      limit,
      start,
      size,
      items: universalSearchMapper.mapItemsByTypes(items),
    })),

  /** The groups, and before them the actions that a typed word names, as far as the person may take them. */
  getItemsByTypes: (criteria: ItemCriteria = {}): Task<ItemPage<SearchItemGroup | QuickActionGroup>> =>
    allTasks([universalSearchService.searchItemByTypes(criteria), quickPostHelper.canPost()]).map(([page, canPost]) => {
      const { types = [] } = criteria
      const isWanted = (type: string) => types.length === 0 || types.includes(type)
      const actions = universalSearchService.findQuickActions(criteria, {
        canPost,
        canCreateReservation: isWanted(Types.Reservation),
        canInviteVisitor: isWanted(Types.Visitor),
        canCreateEvent: canPost && isWanted(Types.Event),
      })
      return actions.size > 0 ? { ...page, size: page.size + 1, items: [actions, ...page.items] } : page
    }),

  findQuickActions(criteria: ItemCriteria | undefined, permissions: QuickActionPermissions): QuickActionGroup {
    const { keywords = '', types = [] } = criteria ?? {}
    const isWanted = types.length === 0 || types.some((type) => isSame(type, Types.QuickAction))
    const actions = isWanted ? universalSearchService.findActions(keywords.split(' '), permissions) : {}
    const items = Object.entries(actions).map(([key, { getName, priority }]): QuickActionItem => {
      const id = key as QuickActionKey
      return { resourceId: id, id, actionType: id, type: Types.QuickAction, name: getName(), priority }
    })
    return {
      type: Types.QuickAction,
      start: 0,
      limit: items.length,
      size: items.length,
      items: items.toSorted((one, other) => one.priority - other.priority),
    }
  },

  findActions(words: readonly string[], permissions: QuickActionPermissions): QuickActions {
    const actions = [...universalSearchMapper.mapActions(permissions)]
    // English words have few other forms.
    const isForm = getLanguage() === 'en' ? isSame : hasForm
    const isMeant = (known: string) => words.some((word) => isForm(known, word))
    return Object.assign({}, ...actions.filter(([word]) => isMeant(word)).map(([, found]) => found))
  },

  constructCriteriaUrl({
    limit,
    keywords,
    start,
    sortBy,
    timezone,
    limitpertype,
    types = [],
  }: ItemCriteria = {}): string {
    const sent = types.filter((type) => !isSame(type, Types.QuickAction) && !isSame(type, Types.Event))
    const criteria: Criteria = { limit, keywords, start, sortBy, filters: [{ key: 'fields', value: '*' }] }
    criteriaHelper.addFilter(criteria, 'timezone', timezone || undefined)
    criteriaHelper.addFilter(criteria, 'limitpertype', limitpertype || undefined)
    criteriaHelper.addFilter(criteria, 'types', sent.join(',') || undefined)
    return criteriaHelper.constructCriteriaUrl(criteria)
  },
}

const base = configurationService.getUniversalSearchUrl

const isSame = (one: string, other: string) => one.toUpperCase() === other.toUpperCase()

/** Leaves out what has no value; an empty list is one. */
function createSearchBody(textQuery: string, { start, limit, ...criteria }: GlobalSearchCriteria): object {
  const { types, filters, sources, forceLegacyTypes, sortField, sortOrder, nextCursor, weightOverrides } = criteria
  const more = { types, filters, sources, forceLegacyTypes, sortField, sortOrder, nextCursor, weightOverrides }
  const given = Object.entries(more).filter(([, value]) => Boolean(value))
  return { textQuery, start: start || 0, limit: limit || 50, ...Object.fromEntries(given) }
}

const mapHits = (sent: readonly ServerSearchHit[]): ContentHit[] =>
  sent.map(globalSearchMapper.mapSearchHit).filter((hit) => hit !== undefined)

const mapRecentSearches = ({ recentQueries = [], recentResults }: SentRecentSearches): RecentSearches => ({
  recentQueries,
  ...(recentResults && { recentResults: mapHits(recentResults) }),
})
