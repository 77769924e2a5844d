import type { ServerPublishingSource } from '~/data/publishing/publishing-source'
import type { ServerPublishingTarget } from '~/data/publishing/publishing-target'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isOfSameAccount } from '../core/accounts'
import { listOf, pageOf, readQuery, type Choice } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { letsThrough } from '../playlists/playout'
import { showChannel } from './channels'
import { withWhatHolds, type Source } from './reach'
import { allTargets, reachedDevices, reachedPeople } from './targets'

/** What is published where. It follows from the channels themselves. */
export const service = defineService({
  operations: {
    'GET /sources': (call) => {
      const kinds = listOf(call.query.targettypes?.toLowerCase())
      const isWanted = ({ targetType }: Source['publishTo'][number]) =>
        kinds.length === 0 || kinds.includes(nameOf(targetType))
      return pageOfSources(call, ({ publishTo }) => publishTo.some(isWanted))
    },
    'GET /sources/:id': (call) => {
      const source = call.data.channels.find(call.params.id) ?? call.data.channelGroups.get(call.params.id)
      if (!isOfSameAccount(source, call.me)) throw new Refusal(404)
      return showSource(source, call)
    },
    'GET /targets/:targetId/sources': (call) => {
      const { targetId } = call.params
      const ids = call.query.resolvemembership === 'true' ? withWhatHolds(targetId, call.data) : [targetId]
      return pageOfSources(call, ({ publishTo }) => publishTo.some((target) => ids.includes(target.targetId)))
    },
    'POST /targets/search': (call) => {
      const { filters = [], includeSourceObject, ...asked } = call.body<TargetSearch>()
      const sourceId = filters.find(({ filterType }) => filterType === 'PublishingSourceId')?.values[0]
      const rules = filters.filter(({ filterType }) => filterType === 'Tag')
      const query = readQuery(call.request.url, asked)
      const search = { ...call, query: { ...query, includetargetobject: String(Boolean(includeSourceObject)) } }
      const found = sourceId ? reachedDevices(sourceId, search) : allTargets(search)
      return pageOf(
        found.filter(({ targetId }) => letsThrough(rules, call.data.devices.find(targetId)?.tags)),
        { ...call, query },
      )
    },
    'GET /targets': (call) => pageOf(allTargets(call), call, targetChoice),
    'GET /sources/:id/devices': (call) => pageOf(reachedDevices(call.params.id, call), call, targetChoice),
    'GET /sources/:id/users': (call) => pageOf(reachedPeople(call.params.id, call), call, targetChoice),
  },
})

interface TargetSearch {
  filters?: { filterType: string; operator: string; values: string[] }[]
  includeSourceObject?: boolean
}

/** Clients ask for modes in small letters, and for kinds in the plural. */
const targetChoice: Choice<ServerPublishingTarget> = {
  filters: {
    publishMode: ({ publishMode }, [mode = '']) => (mode.toLowerCase() === 'single') === (publishMode === 'Single'),
  },
}

function pageOfSources(call: Call, isChosen: (source: Source) => boolean) {
  const { data, me, query } = call
  const kinds = listOf(query.sourcetypes?.toLowerCase())
  const groupIds = listOf(query.channelgroupids)
  const sources = [...data.channels.all(), ...data.channelGroups.all()]
    .filter((source) => isOfSameAccount(source, me) && isChosen(source))
    .map((source) => showSource(source, call))
    .filter(({ sourceType }) => kinds.length === 0 || kinds.includes(sourceType.toLowerCase()))
    .filter(
      ({ memberOf = [] }) => groupIds.length === 0 || memberOf.some((group) => groupIds.includes(group.channelId)),
    )
  return pageOf(sources, call, { filters: { sourceTypes: () => true } })
}

function showSource(source: Source, call: Call): ServerPublishingSource {
  const { id: channelId, name, createdAt: createDate, updatedAt: updateDate } = source
  const isAsked = call.query.includesourceobject === 'true'
  const shared = { channelId, name, createDate, updateDate }
  if ('channelIds' in source) {
    const channels = call.data.channels.all().filter(({ id }) => source.channelIds.includes(id))
    const group = { ...source, channels: channels.map((channel) => showChannel(channel, call)) }
    return { ...shared, sourceType: 'ChannelGroup', ...(isAsked && { channelGroup: group }) }
  }
  const memberOf = call.data.channelGroups
    .all()
    .filter(({ channelIds }) => channelIds.includes(channelId))
    .map((group) => ({ channelId: group.id, name: group.name, sourceType: 'ChannelGroup' }))
  return { ...shared, sourceType: 'Channel', memberOf, ...(isAsked && { channel: showChannel(source, call) }) }
}

/** "devicegroup" for 6. */
const nameOf = (kind: number): string =>
  Object.entries(RAZEnums.ResourceType)
    .find(([, value]) => value === kind)?.[0]
    .toLowerCase() ?? ''
