import type { ServerPublishingSource } from '~/data/publishing/publishing-source'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { accountOf, isOfSameAccount } from '../core/accounts'
import { listOf, pageOf } from '../core/lists'
import { withLocationsAbove } from '../locations/location-tree'
import { defineService, type Call } from '../core/service'
import type { Channel, ChannelGroup } from './channel'
import { showChannel } from './channeldirectory.service'

type Source = Channel | ChannelGroup

/** What is published where. It follows from the channels themselves. */
export const service = defineService({
  operations: {
    'GET /sources': (call) => {
      const kinds = listOf(call.query.targettypes?.toLowerCase())
      const isWanted = ({ targetType }: Source['publishTo'][number]) =>
        kinds.length === 0 || kinds.includes(nameOf(targetType))
      return pageOfSources(call, ({ publishTo }) => publishTo.some(isWanted))
    },
    'GET /targets/:targetId/sources': (call) => {
      const { targetId } = call.params
      const ids = call.query.resolvemembership === 'true' ? withWhatHolds(targetId, call) : [targetId]
      return pageOfSources(call, ({ publishTo }) => publishTo.some((target) => ids.includes(target.targetId)))
    },
  },
})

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

/** Somebody or something, with the groups, the locations and the account that it belongs to. */
function withWhatHolds(id: string, { data }: Call): string[] {
  const person = data.people.find(id)
  const device = data.devices.find(id)
  const locationId = person?.homeNetworkId ?? device?.networkId
  return [
    id,
    ...(person ? [accountOf(person, data).id, ...person.groupIds] : []),
    ...(device?.groupId ? [device.groupId] : []),
    ...withLocationsAbove(locationId, data),
  ]
}

/** "devicegroup" for 6. */
const nameOf = (kind: number): string =>
  Object.entries(RAZEnums.ResourceType)
    .find(([, value]) => value === kind)?.[0]
    .toLowerCase() ?? ''
