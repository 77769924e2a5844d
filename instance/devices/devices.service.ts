import { randomUUID } from 'node:crypto'
import type { ServerDeviceLocationStatus, ServerDeviceStatusItem } from '~/data/devices/device-status'
import type { RuleSearch } from '~/data/targets/rule-search'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { SentQuery } from '../analytics/count'
import { isInCareOf } from '../analytics/rights'
import { isOfSameAccount } from '../core/accounts'
import { groupBy } from '../core/derive'
import { collection } from '../core/collection'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import { newRecord } from '../core/table'
import { finishSetup } from '../launches/authorization.service'
import { administers } from '../locations/location-tree'
import { reachedBy } from '../targets/rules'
import { batchOperations, moveTo } from './batches'
import type { DeviceIntegration, IntegrationSession } from './device'
import { deviceConfigurationOperations } from './device-configurations'
import { deviceGroups, devices, findOwnDevice, traitsOfDevice } from './devices'
import { findShownDevice, forThoseWhoLook } from './looking'
import { deviceStatuses, locationStatuses } from './statuses'
import { tagsAt } from './tags'

const integrations = collection('deviceIntegrations', {
  show: (integration: DeviceIntegration) => integration,
  mayChange: (_, { me }) => hasRight(me, '#'),
  /** There is one of each type: a new one ends the one before. */
  create({ name = '', type = '', channelPublishMode = 'Undefined', ...sent }, { data, me }) {
    const isBefore = (one: DeviceIntegration) => one.type === type && isOfSameAccount(one, me)
    if (hasRight(me, '#'))
      data.deviceIntegrations
        .all()
        .filter(isBefore)
        .forEach(({ id }) => data.deviceIntegrations.remove(id))
    const made = { ...newRecord(), accountId: me.accountId, integrationId: randomUUID() }
    return { ...made, name, type, channelPublishMode, ...sent }
  },
})

export const service = defineService({
  collections: { '/': forThoseWhoLook(devices), '/devicegroups': deviceGroups, '/integrations': integrations },
  operations: {
    'PUT /:id': change,
    'POST /rules/search': (call) => {
      const { rules } = call.body<RuleSearch>()
      const { data } = call
      return devices.page(
        call,
        reachedBy(rules, data.devices.all(), (device, criterion) => traitsOfDevice(device, criterion, data)),
      )
    },
    'GET /tags': (call) => tagsAt(call.query.locationid, call),
    'GET /devicetypes': () => deviceTypes,

    ...batchOperations,
    ...deviceConfigurationOperations,
    'GET /:id/diagnostics': (call) => findShownDevice(call.params.id, call).diagnostics ?? {},
    'POST /:id/resetcontent': (call) => {
      const { id, diagnostics } = findOwnDevice(call.params.id, call)
      call.data.devices.change(id, { diagnostics: { ...diagnostics, lastSyncContentId: null } })
      return { result: true }
    },

    'POST /integrations/batchdelete': ({ data, me, body }) => {
      const { types } = body<{ types: string[] }>()
      const chosen = data.deviceIntegrations.all().filter((one) => types.includes(one.type) && isOfSameAccount(one, me))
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
      const { dateRanges, groupBy: grouping } = call.body<SentQuery>()
      const isCounted = isInCareOf(call)
      const devices = call.data.devices
        .all()
        .filter((device) => isOfSameAccount(device, call.me) && isCounted(device.networkId))
      return {
        results: dateRanges.map((dateRange) => {
          const { startDate, endDate } = dateRange
          const registered = devices.filter(({ createdAt }) => startDate <= createdAt && createdAt < endDate)
          const models = [...groupBy(registered, ({ type }) => (grouping ? [type] : []))]
          const items = models.map(([name, { length: count }]) => ({ name, count }))
          return { dateRange, totalCount: registered.length, items }
        }),
      }
    },
  },
})

function change(call: Call<'/:id'>) {
  const { data } = call
  const device = findOwnDevice(call.params.id, call)
  const sent = call.body<{ networkId?: string; deviceGroupId?: string }>()
  const nextLocation = data.locations.get(sent.networkId ?? device.networkId)
  if (!administers(call.me, nextLocation.id, data)) throw new Refusal(403)
  const wantedGroup = sent.deviceGroupId ?? device.groupId
  if (sent.deviceGroupId && wantedGroup !== RAZEnums.Guid.Empty) data.deviceGroups.get(wantedGroup)
  moveTo(nextLocation.id, { id: device.id, groupId: wantedGroup }, call)
  return { result: true }
}

const deviceTypes =
  'android brightsign chromeos crestron linux macos pwa samsungtv tizentv webexroomkit webexshare windows'.split(' ')
