/*
 * Tells which channels and groups go to which targets, and the other way round, without storing
 * anything of its own. A source is a channel or a channel group. Most answers pass sources through
 * listed first, which puts the directory's own list of targets in place of publishTo where there
 * is one. Where membership counts, sourcesAround adds the groups that hold a channel, and the
 * target functions turn the result into people or devices. Finally pageOf cuts out the page that
 * was asked for.
 */
import type { ServerPublishingSource } from '~/data/publishing/publishing-source'
import type { ServerPublishingTarget } from '~/data/publishing/publishing-target'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isOfSameAccount } from '../core/accounts'
import { listOf, pageOf, readQuery, type Choice } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { mayRead } from '../feeds/feeds'
import { letsThrough } from '../playlists/playout'
import { showChannel, showChannelGroup } from './channels'
import { withGroupsAround, type Source } from './reach'
import { findReaching } from './reaching'
import { allTargets, chosenTargets, reachedDevices, reachedPeople } from './targets'

/** What is published where. It follows from the channels themselves. */
export const service = defineService({
  operations: {
    'GET /sources': (call) => {
      // No types asked for means that each target will do. A source with an empty publishTo still
      // drops out, because some() is false for an empty list.
      const kinds = listOf(call.query.targettypes?.toLowerCase())
      const isWanted = ({ targetType }: Source['publishTo'][number]) =>
        kinds.length === 0 || kinds.includes(nameOf(targetType))
      return pageOfSources(
        call,
        allSources(call).filter(({ publishTo }) => publishTo.some(isWanted)),
      )
    },
    'GET /sources/:id': (call) => {
      const source = findSource(call)
      // The same 404 as for a source of another account, so the answer doesn't give away that it
      // exists.
      if (!mayRead(source, call)) throw new Refusal(404)
      return showSource(source, call)
    },
    'GET /sources/:id/targets': (call) => {
      // Only the exact text "true" brings in the groups around a channel. Otherwise its own
      // targets are all that counts.
      const isResolved = call.query.resolvemembership === 'true'
      return pageOf(
        chosenTargets(isResolved ? sourcesAround(call) : [listed(findSource(call))], call),
        call,
        targetChoice,
      )
    },
    'GET /sources/:id/devices': (call) => pageOf(reachedDevices(sourcesAround(call), call), call, targetChoice),
    'GET /sources/:id/users': (call) => pageOf(reachedPeople(sourcesAround(call), call), call, targetChoice),
    'GET /targets/:targetId/sources': (call) =>
      pageOfSources(call, findReaching(call.params.targetId, allSources(call), call)),
    'POST /targets/search': (call) => {
      const { filters = [], includeSourceObject, ...asked } = call.body<TargetSearch>()
      // Just the first value of the first such filter is used. Without one, the search covers all
      // targets.
      const sourceId = filters.find(({ filterType }) => filterType === 'PublishingSourceId')?.values[0]
      const rules = filters.filter(({ filterType }) => filterType === 'Tag')
      // Joins the URL with what is left of the body, so this POST can be paged like the GET
      // operations.
      const query = readQuery(call.request.url, asked)
      // A flag in a query is text, so the boolean of the body is turned into "true" or "false",
      // and a missing one into "false".
      const search = { ...call, query: { ...query, includetargetobject: String(Boolean(includeSourceObject)) } }
      // findSource reads params.id, so the id from the filter is put there. The check of the
      // account then applies here too.
      const found = sourceId
        ? reachedDevices(sourcesAround({ ...call, params: { id: sourceId } }), search)
        : allTargets(search)
      // Tags are looked up among devices, so a target of another kind has undefined for its tags.
      // The tag rules work before paging, which keeps pages full.
      return pageOf(
        found.filter(({ targetId }) => letsThrough(rules, call.data.devices.find(targetId)?.tags)),
        { ...call, query },
      )
    },
    'GET /targets': (call) => pageOf(allTargets(call), call, targetChoice),
  },
})

interface TargetSearch {
  /**
   * The operator isn't read here. It goes along with the tag rules to letsThrough.
   */
  filters?: { filterType: string; operator: string; values: string[] }[]
  includeSourceObject?: boolean
}

/** Clients ask for modes in small letters, and for kinds in the plural. */
const targetChoice: Choice<ServerPublishingTarget> = {
  filters: {
    // Compares two yes-or-no answers: "single" in whatever case finds the targets with Single, and
    // another word finds those without it.
    publishMode: ({ publishMode }, [mode = '']) => (mode.toLowerCase() === 'single') === (publishMode === 'Single'),
  },
}

/** As the directory knows it. It may not have heard of the last change. */
const listed = (source: Source): Source =>
  'listedTargets' in source && source.listedTargets ? { ...source, publishTo: source.listedTargets } : source

/**
 * Keeps to the caller's account before the directory's targets are put in.
 */
const allSources = ({ data, me }: Call): Source[] =>
  [...data.channels.all(), ...data.channelGroups.all()].filter((source) => isOfSameAccount(source, me)).map(listed)

function findSource({ data, me, params }: Call<'/:id'>): Source {
  // A miss among the channels may be a group, so find lets the search go on, and get has the last
  // word on an unknown id.
  const source = data.channels.find(params.id) ?? data.channelGroups.get(params.id)
  if (!isOfSameAccount(source, me)) throw new Refusal(404)
  return source
}

/**
 * The source itself comes first and its groups follow, an order on which describeSource relies.
 */
const sourcesAround = (call: Call<'/:id'>): Source[] => withGroupsAround(findSource(call), call.data).map(listed)

/** Only what goes out gets its record, which is a lot of work. */
function pageOfSources(call: Call, sources: Source[]) {
  const { query } = call
  const kinds = listOf(query.sourcetypes?.toLowerCase())
  const groupIds = listOf(query.channelgroupids)
  // Descriptions are made for all sources, since the filters need the type and the groups. A group
  // has no memberOf, so asking for channelgroupids leaves out the groups themselves.
  const described = sources
    .map((source) => describeSource(source, call))
    .filter(({ sourceType }) => kinds.length === 0 || kinds.includes(sourceType.toLowerCase()))
    .filter(
      ({ memberOf = [] }) => groupIds.length === 0 || memberOf.some((group) => groupIds.includes(group.channelId)),
    )
  // A description lacks the fields that a record is made from, so the source is found again by its
  // id.
  const find = (id: string) => sources.find((source) => source.id === id)
  // The types have been sifted above, so this filter lets everything pass. The last function adds
  // the records, after the page has been cut.
  return pageOf(described, call, { filters: { sourceTypes: () => true } }, (one) => ({
    ...one,
    ...recordOf(find(one.channelId), call),
  }))
}

const showSource = (source: Source, call: Call): ServerPublishingSource => ({
  ...describeSource(source, call),
  ...recordOf(source, call),
})

function describeSource(source: Source, { data }: Call): ServerPublishingSource {
  const { id: channelId, name, createdAt: createDate, updatedAt: updateDate } = source
  const shared = { channelId, name, createDate, updateDate }
  // Only groups have channelIds, and that is how the two are told apart here and in recordOf.
  if ('channelIds' in source) return { ...shared, sourceType: 'ChannelGroup' }
  // Drops the first entry, which is the channel itself.
  const memberOf = withGroupsAround(source, data)
    .slice(1)
    .map((group) => ({ channelId: group.id, name: group.name, sourceType: 'ChannelGroup' }))
  return { ...shared, sourceType: 'Channel', memberOf }
}

function recordOf(source: Source | undefined, call: Call): Partial<ServerPublishingSource> {
  // Gives an empty object, so spreading it adds nothing to the description.
  if (!source || call.query.includesourceobject !== 'true') return {}
  return 'channelIds' in source
    ? { channelGroup: showChannelGroup(source, call) }
    : { channel: showChannel(source, call) }
}

/** "devicegroup" for 6. */
const nameOf = (kind: number): string =>
  Object.entries(RAZEnums.ResourceType)
    .find(([, value]) => value === kind)?.[0]
    .toLowerCase() ?? ''
