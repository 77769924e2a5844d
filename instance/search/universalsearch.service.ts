import { SearchResultKind, SearchSource } from '~/platform/enums/global-search-enums'
import type { ServerConnectionGroup } from '~/data/search/federated-connection-group'
import type { RecentQuery } from '~/data/search/universal-search-service'
import { MessageStreamingConstants } from '~/platform/enums/message-streaming-constants'
import { pageOf } from '../core/lists'
import { messagesOfJob, startJob } from '../core/message-stream'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import { newRecord } from '../core/table'
import { administersEverything } from '../locations/location-tree'
import { isWorking, permissionOnPassport } from '../passports/passport'
import { groupsFor, searchProviderOf, showConnection } from './connections'
import { searchSites } from './documents'
import { searchIndex, searchSources, type ConnectionGroup } from './searches'
import { findEntries, findHit, type HitQuery } from './hits'
import { suggestWords } from './words'
import { findGroups, findItems } from './items'

interface SearchBody extends HitQuery {
  textQuery: string
  start: number
  limit: number
  /** Everywhere without any. */
  sources?: string[]
  nextCursor?: string
}

export const service = defineService({
  operations: {
    'POST /search': (call) => search(call),
    'POST /search/stream': (call) => {
      const { items, suggestions, nextCursor, hasMore } = search(call)
      const own = searchesIn(SearchSource.local, call)
        ? [
            { kind: SearchResultKind.suggestions, suggestions },
            { kind: SearchResultKind.engineResult, items },
          ]
        : []
      const sites = searchesIn(SearchSource.federatedSearch, call)
        ? searchSites(call, call.body<SearchBody>().textQuery)
        : []
      const messages = [
        ...own,
        ...sites.map((site) => ({ kind: SearchResultKind.federatedResult, items: site.items })),
        { kind: SearchResultKind.cursor, nextCursor, hasMore },
      ]
      const times = [...own.map((_, index) => (index + 1) * 300), ...sites.map(({ searchTime }) => searchTime)]
      // It isn't over before everybody has answered.
      const isEndless = times.includes(null)
      const end = isEndless ? null : Math.max(0, ...times.map(Number)) + 300
      return startJob(call, MessageStreamingConstants.Topics.SpotlightStream, messages, [...times, end])
    },
    'GET /search/stream/:jobId': (call) => ({ messages: messagesOfJob(call, call.params.jobId) }),

    'GET /search/recent': (call) => showRecent(call),
    'POST /search/recent': (call) => {
      const { recentQueries = [], recentResults = [] } = call.body<{
        recentQueries?: RecentQuery[]
        recentResults?: { id: string; type: string }[]
      }>()
      const { data, me } = call
      const isAgain = (query: string | undefined, id?: string) => {
        const again = recentOf(call).find((one) => (query ? one.query === query : one.hit?.id === id))
        if (again) data.recentSearches.remove(again.id)
      }
      for (const { query } of recentQueries) {
        isAgain(query)
        data.recentSearches.add({ ...newRecord(), personId: me.id, query })
      }
      for (const { id, type } of recentResults) {
        isAgain(undefined, id)
        data.recentSearches.add({ ...newRecord(), personId: me.id, hit: { id, type } })
      }
      return showRecent(call)
    },
    'DELETE /search/recent': (call) => recentOf(call).forEach(({ id }) => call.data.recentSearches.remove(id)),
    'DELETE /search/recent/queries/:id': (call) => forget(call, ({ id }) => id === call.params.id),
    'DELETE /search/recent/results/:id': (call) => forget(call, ({ hit }) => hit?.id === call.params.id),

    'GET /items': (call) => {
      const { start, limit } = call.query
      return pageOf(findItems(call), { ...call, query: { ...(start && { start }), ...(limit && { limit }) } })
    },
    'GET /itemsbytypes': (call) => {
      const groups = findGroups(call)
      return { items: groups, start: 0, limit: groups.length, size: groups.length }
    },

    'GET /federatedsearch/providers': ({ data }) => ({
      items: searchSources(data).providers,
      size: searchSources(data).providers.length,
    }),
    'GET /federatedsearch/connectiongroups': (call) => {
      const groups = toManage(call)
        .data.connectionGroups.all()
        .map((group) => showGroup(group, call))
      return pageOf(groups, { ...call, query: {} })
    },
    'GET /federatedsearch/connectiongroups/me': (call) => ({
      items: groupsFor(call).map((group) => showConnection(group, call)),
    }),
    'GET /federatedsearch/connectiongroups/:id': (call) =>
      showGroup(toManage(call).data.connectionGroups.get(call.params.id), call),
    'GET /federatedsearch/connectiongroups/:id/users': (call) => {
      const { data, params } = toManage(call)
      const items = data.connectionGroups
        .get(params.id)
        .connections.flatMap(({ personId }) => data.people.find(personId) ?? [])
        .map(({ id, displayName }) => ({ id, displayName }))
      return { items, size: items.length }
    },
    'POST /federatedsearch/connectiongroups': (call) => {
      const sent = toManage(call).body<Partial<ConnectionGroup> & { name: string }>()
      return showGroup(call.data.connectionGroups.add({ ...newRecord(), connections: [], ...sent }), call)
    },
    'PATCH /federatedsearch/connectiongroups/:id': (call) =>
      showGroup(
        call.data.connectionGroups.change(call.params.id, toManage(call).body<Partial<ConnectionGroup>>()),
        call,
      ),
    'DELETE /federatedsearch/connectiongroups/:id': (call) =>
      toManage(call).data.connectionGroups.remove(call.params.id),
    'POST /federatedsearch/connectiongroups/:id/connections': (call) => {
      const { passportId } = call.body<{ passportId: string }>()
      const passport = call.data.passports.get(passportId)
      const { passportApplicationName } = searchProviderOf(findOwnGroup(call), call) ?? {}
      if (!permissionOnPassport(passport, call.me)) throw new Refusal(403)
      if (passport.applicationName !== passportApplicationName || !isWorking(passport))
        throw new Refusal(400, 'Nobody can search there with this account.')
      const connection = { personId: call.me.id, passportId }
      call.data.connectionGroups.change(call.params.id, { connections: [...othersIn(call), connection] })
      return connection
    },
    'DELETE /federatedsearch/connectiongroups/:id/connections/me': (call) => {
      call.data.connectionGroups.change(call.params.id, { connections: othersIn(call) })
    },
    'GET /federatedsearch/jobs/:id': ({ params }) => ({ id: params.id, status: 'Completed' }),
  },
})

/** One that is there for whoever asks. */
function findOwnGroup(call: Call<'/:id'>): ConnectionGroup {
  const group = groupsFor(call).find(({ id }) => id === call.params.id)
  if (!group) throw new Refusal(404)
  return group
}

function searchesIn(source: string, call: Call): boolean {
  const { sources = [] } = call.body<SearchBody>()
  return sources.length === 0 || sources.includes(source)
}

function search(call: Call) {
  const { textQuery, start = 0, limit, nextCursor, ...query } = call.body<SearchBody>()
  const hits = searchesIn(SearchSource.local, call) ? findEntries(call, textQuery, query) : []
  const from = nextCursor ? Number(nextCursor) : start
  const end = from + limit
  const hasMore = end < hits.length
  return {
    items: hits.slice(from, end).map(({ show }) => show()),
    start: from,
    size: hits.length,
    hasMore,
    ...(hasMore && { nextCursor: String(end) }),
    isStillIngesting: searchIndex(call.data).isBeingBuilt,
    suggestions: suggestWords(
      textQuery,
      hits.map(({ name }) => name),
    ),
  }
}

/** The newest first. */
const recentOf = ({ data, me }: Call) =>
  data.recentSearches
    .all()
    .filter(({ personId }) => personId === me.id)
    .toReversed()

function showRecent(call: Call) {
  const recent = recentOf(call)
  return {
    recentQueries: recent.flatMap(({ id, query }) => (query ? { id, query } : [])),
    recentResults: recent.flatMap(({ hit }) => (hit ? findHit(call, hit) : [])),
  }
}

function forget(call: Call, isMeant: (one: ReturnType<typeof recentOf>[number]) => boolean): void {
  const found = recentOf(call).find(isMeant)
  if (!found) throw new Refusal(404)
  call.data.recentSearches.remove(found.id)
}

/** Where people may search is settled by those who look after all of the organisation. */
function toManage<Path extends string>(call: Call<Path>): Call<Path> {
  if (!hasRight(call.me, 'federatedsearch.rw') && !administersEverything(call.me, call.data)) throw new Refusal(403)
  return call
}

const othersIn = ({ data, params, me }: Call<'/:id'>) =>
  data.connectionGroups.get(params.id).connections.filter(({ personId }) => personId !== me.id)

function showGroup(group: ConnectionGroup, { data }: Call): ServerConnectionGroup {
  const { id, name, providerId, passportPreference, sourceGroup, sources, metadata, audiences = [], updatedAt } = group
  const passport = data.passports.find(group.passportId)
  const application = { name: 'microsoft-sharepoint', categoryType: 'Library', displayName: 'SharePoint' }
  return {
    id,
    name,
    passportPreference,
    sourceGroup,
    sources,
    metadata,
    updatedAt,
    provider: searchSources(data).providers.find((provider) => provider.id === providerId),
    audiences: audiences.map((audienceId) => ({ id: audienceId, name: data.audiences.find(audienceId)?.name })),
    ...(passport && { passport: { id: passport.id, name: passport.name, status: 'Active', application } }),
  }
}
