import type { ServerNetworkProperty } from '~/data/locations/network-properties'
import type { NetworkSummary } from '~/data/locations/network-totals'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { belongingsOf } from './belongings'
import { isHomeOpenTo } from './home-locations'
import { administers, reachedLocations, reachesLocation, withLocationsAbove } from './location-tree'
import { locations, showWithAllBelow } from './locations'
import { removeLocation } from './remove-location'

export const service = defineService({
  collections: { '/': locations },
  operations: {
    'GET /': (call) => {
      const { keyword, keywords, ids, parentids } = call.query
      const reached = reachedLocations(call.me, call.data)
      if (keyword || keywords || ids || parentids) return locations.page(call, reached)
      const reachedIds = new Set(reached.map(({ id }) => id))
      const top = reached.filter(({ parentId = '' }) => !reachedIds.has(parentId))
      const page = pageOf(
        top.map((location) => showWithAllBelow(location, call)),
        call,
      )
      return { ...page, size: reached.length }
    },
    /** Where somebody may choose to work, and where they do. */
    'GET /me': (call) => {
      const { me, data } = call
      const open = data.locations.all().filter((one) => one.id === me.homeNetworkId || isHomeOpenTo(me, one, data))
      return locations.page(call, open)
    },
    'POST /': (call) => {
      const created = locations.operations['POST /']?.(call)
      // Access tokens name each location that somebody administers.
      call.data.people.change(call.me.id, {})
      return created
    },
    'PUT /:id'(call) {
      const { data, me, params } = call
      const before = data.locations.find(params.id)
      const answer = locations.operations['PUT /:id']?.(call)
      // Whoever can't see the location above can't take this one out of it.
      const { parentId = '' } = before ?? {}
      if (parentId && !reachesLocation(me, parentId, data)) data.locations.change(params.id, { parentId })
      return answer
    },
    'DELETE /:id': removeLocation,

    'GET /:id/subnetworks': (call) => {
      const { data, me, params, query } = call
      const isDeep = query.flatten === 'true' || query.traversesubnetworks === 'true'
      return locations.page(
        call,
        reachedLocations(me, data).filter(({ parentId }) =>
          isDeep ? withLocationsAbove(parentId, data).includes(params.id) : parentId === params.id,
        ),
      )
    },
    'GET /:id/summary': ({ data, params }): NetworkSummary => {
      const { id } = data.locations.get(params.id)
      const belongings = belongingsOf(id, data)
      const count = (wanted: string) => belongings.filter(({ kind }) => kind === wanted).length
      return {
        invitationCount: data.people
          .all()
          .filter(({ homeNetworkId, status }) => homeNetworkId === id && status === 'pending').length,
        userCount: count('people'),
        userGroupCount: count('userGroups'),
        totalContentSizeInByte: 0,
        deviceCount: count('devices'),
        deviceGroupCount: count('deviceGroups'),
        channelCount: count('channels'),
        channelGroupCount: count('channelGroups'),
        subnetworkCount: count('locations'),
      }
    },
    'GET /:id/interactivechannel': ({ data, params }) => {
      const channel = data.channels.find(data.locations.get(params.id).interactiveChannelId)
      return channel && { id: channel.id, name: channel.name }
    },

    'GET /:id/properties': (call) => pageOf(call.data.locations.get(call.params.id).properties ?? [], call),
    'PUT /:id/properties': (call) => {
      const { properties } = call.body<{ properties: ServerNetworkProperty[] }>()
      changeProperties(call, (known) => [
        ...known.filter(({ key }) => !properties.some((property) => property.key === key)),
        ...properties,
      ])
      return { result: true }
    },
    'DELETE /:id/properties': (call) => {
      changeProperties(call, (known) => known.filter(({ key }) => key !== call.query.key))
      return true
    },
  },
})

function changeProperties(
  { data, me, params }: Call<'/:id'>,
  change: (known: ServerNetworkProperty[]) => ServerNetworkProperty[],
): void {
  const { id, properties = [] } = data.locations.get(params.id)
  if (!administers(me, id, data)) throw new Refusal(403)
  data.locations.change(id, { properties: change(properties) })
}
