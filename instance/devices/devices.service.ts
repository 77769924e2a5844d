import type { DeviceConfig } from '~/data/devices/device-configuration'
import type {
  DateRange,
  RegisteredDevicesReport,
  ServerDeviceLocationStatus,
  ServerDeviceStatusItem,
} from '~/data/devices/device-status'
import type { RuleSearch } from '~/data/targets/rule-search'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isOfSameAccount } from '../core/accounts'
import { collection } from '../core/collection'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import { merge, newRecord } from '../core/table'
import { finishSetup } from '../launches/authorization.service'
import { administers, withLocationsAbove } from '../locations/location-tree'
import { reachedBy } from '../targets/rules'
import type { DeviceIntegration, IntegrationSession } from './device'
import { deviceGroups, devices, findOwnDevice, traitsOf } from './devices'
import { deviceStatuses, locationStatuses } from './statuses'
import { tagsAt } from './tags'

const integrations = collection('deviceIntegrations', {
  show: (integration: DeviceIntegration) => integration,
  mayChange: (_, { me }) => hasRight(me, '#'),
  create: ({ name = '', type = '', channelPublishMode = 'Undefined', ...sent }, { me }) => ({
    ...newRecord(),
    accountId: me.accountId,
    name,
    type,
    channelPublishMode,
    ...sent,
  }),
})

export const service = defineService({
  collections: { '/': devices, '/devicegroups': deviceGroups, '/integrations': integrations },
  operations: {
    'PUT /:id': change,
    'POST /rules/search': (call) => {
      const { rules } = call.body<RuleSearch>()
      const { data } = call
      return devices.page(
        call,
        reachedBy(rules, data.devices.all(), (device, criterion) => traitsOf(device, criterion, data)),
      )
    },
    'GET /tags': (call) => tagsAt(call.query.locationid, call),
    'GET /devicetypes': () => deviceTypes,

    'GET /:id/configuration': ({ data, params }) => data.devices.get(params.id).config,
    'PUT /:id/configuration': (call) => {
      const { id, config } = findOwnDevice(call.params.id, call)
      call.data.devices.change(id, { config: merge(config, call.body<DeviceConfig>()) })
      return { result: true }
    },

    'POST /integrations/batchdelete': ({ data, me, body }) => {
      const { types } = body<{ types: string[] }>()
      const chosen = data.deviceIntegrations.all().filter(({ type }) => types.includes(type))
      if (hasRight(me, '#')) chosen.forEach(({ id }) => data.deviceIntegrations.remove(id))
      return { result: hasRight(me, '#') }
    },
    'POST /integrations/sessions': (call) => {
      finishSetup(call)
      return call.data.integrationSessions.all()[0]
    },
    'PATCH /integrations/sessions/:id': ({ data, params, body }) => {
      const { channelId } = body<Partial<IntegrationSession>>()
      if (channelId) data.channels.get(channelId)
      return data.integrationSessions.change(params.id, { channelId })
    },

    'GET /locationstatuses': (call) =>
      pageOf<ServerDeviceLocationStatus>(
        locationStatuses(call).map(({ id, name, locationCount, ...status }) => ({
          locationId: id,
          locationName: name,
          totalLocationsAggregated: locationCount,
          ...status,
        })),
        call,
        { filters: { locationId: () => true } },
      ),
    'GET /devicestatuses': (call) =>
      pageOf<ServerDeviceStatusItem>(
        deviceStatuses(call).map(({ location, device }) => ({
          deviceId: device.id,
          deviceName: device.name,
          locationId: location.id,
          locationName: location.name,
          status: device.status,
          statusTimestamp: device.statusTimestamp,
        })),
        call,
        { search: ['deviceName'], filters: { locationId: () => true } },
      ),
    'POST /registereddevices/pivotreports': (call) => {
      const { dateRanges, groupBy } = call.body<{ dateRanges: DateRange[]; groupBy?: { fieldName: string } }>()
      return { results: dateRanges.map((range) => reportOn(range, groupBy !== undefined, call)) }
    },
  },
})

/** A group goes along to another location only when it is a group of that one, or of one above it. */
function change(call: Call<'/:id'>) {
  const { data } = call
  const { id, networkId, groupId } = findOwnDevice(call.params.id, call)
  const sent = call.body<{ networkId?: string; deviceGroupId?: string }>()
  const nextLocation = data.locations.get(sent.networkId ?? networkId)
  if (!administers(call.me, nextLocation.id, data)) throw new Refusal(403)
  const wantedGroup = sent.deviceGroupId ?? groupId
  const nextGroup = wantedGroup && wantedGroup !== RAZEnums.Guid.Empty ? data.deviceGroups.get(wantedGroup) : undefined
  const isReached = nextGroup && withLocationsAbove(nextLocation.id, data).includes(nextGroup.networkId)
  data.devices.change(id, { networkId: nextLocation.id, groupId: isReached ? nextGroup.id : undefined })
  return { result: true }
}

function reportOn(dateRange: DateRange, isGrouped: boolean, { data, me }: Call): RegisteredDevicesReport {
  const registered = data.devices
    .all()
    .filter((device) => isOfSameAccount(device, me))
    .filter(({ createdAt }) => dateRange.startDate <= createdAt && createdAt < dateRange.endDate)
  const types = isGrouped ? [...new Set(registered.map(({ type }) => type))] : []
  const items = types.map((name) => ({ name, count: registered.filter(({ type }) => type === name).length }))
  return { dateRange, totalCount: registered.length, items }
}

const deviceTypes = ['android', 'brightsign', 'chromeos', 'linux', 'macos', 'samsungtv', 'tizentv', 'windows']
