/*
 * Binds the routes for displays and their groups to the functions that list, show and change them.
 * The devices collection is wrapped by forThoseWhoLook and answers 403 to people whom displays
 * don't concern; the groups collection isn't wrapped. Routes written out here that change a
 * display pass findOwnDevice first, while the screenshot passes findShownDevice.
 */
import type { DeviceConfig } from '~/data/devices/device-configuration'
import type { DeviceScreenshot } from '~/data/devices/device-status'
import type { NetworkDeviceStatus, ServerNetworkStatus } from '~/data/locations/network-totals'
import { pageOf } from '../core/lists'
import { pictureOf } from '../core/pictures'
import { defineService } from '../core/service'
import { shownChannel } from '../channels/reach'
import { devicePropertyOperations } from './device-properties'
import { deviceGroups, devices, findOwnDevice, nestGroups } from './devices'
import { deviceDirectoryPage } from './directory'
import { restart } from './restarts'
import { findShownDevice, forThoseWhoLook } from './looking'
import { deviceStatuses, locationStatuses } from './statuses'
import { tagsAt } from './tags'

/** The devices of locations. Clients also read and reset single ones here. */
export const service = defineService({
  collections: { '/devices': forThoseWhoLook(devices), '/devicegroups': deviceGroups },
  operations: {
    ...devicePropertyOperations,
    'GET /directories': deviceDirectoryPage,
    'GET /:id/devicegroups': (call) => {
      const { data, params, query } = call
      const here = data.deviceGroups.all().filter(({ networkId }) => networkId === params.id)
      // Only an explicit "false" nests the groups; without the parameter the list is flat.
      return query.flatten === 'false' ? pageOf(nestGroups(here, call), call) : deviceGroups.page(call, here)
    },
    'GET /:id/devicetags': (call) => tagsAt(call.params.id, call),
    'GET /networkstatuses': (call) =>
      pageOf<ServerNetworkStatus>(
        locationStatuses(call).map(({ id, name, locationCount, ...status }) => ({
          networkId: id,
          networkName: name,
          totalNetworksAggregated: locationCount,
          ...status,
        })),
        call,
        { filters: { networkId: () => true } },
      ),
    'GET /devicestatuses': (call) =>
      pageOf<NetworkDeviceStatus>(
        deviceStatuses(call).map(({ location, device }) => ({
          deviceId: device.id,
          deviceName: device.name,
          networkId: location.id,
          networkName: location.name,
          status: device.status,
          updatedDate: device.statusTimestamp,
        })),
        call,
        { search: ['deviceName'], filters: { networkId: () => true } },
      ),
    'GET /devices/:id/screencapture': (call): DeviceScreenshot | undefined => {
      const device = findShownDevice(call.params.id, call)
      if (device.hasNoCapture) return undefined
      // A picture of the device itself wins over that of the channel it shows. Without either, the
      // answer is undefined.
      const shown = device.picture ? device : shownChannel(device, call.data)
      const picture = shown && pictureOf(shown, call, 'image-high')
      return picture ? { uri: picture.url, lastUpdated: device.statusTimestamp } : undefined
    },
    'PUT /devices/:id/status': (call) => {
      // The answer doesn't wait for the restart: the device is Offline at once, and a timer of 10
      // seconds brings back one that doesn't report by itself.
      restart(findOwnDevice(call.params.id, call).id, call.data)
      return { result: true }
    },
    'DELETE /devices/:id': (call) => {
      call.data.devices.remove(findOwnDevice(call.params.id, call).id)
      return { result: true }
    },
    'POST /devices/configuration': (call) => {
      // The targets are split off so that they don't end up in the stored configuration.
      const { targets, ...config } = call.body<DeviceConfig & { targets: { id: string }[] }>()
      // All devices are looked up before the first is changed, so one refusal leaves every one as
      // it was.
      const chosen = targets.map(({ id }) => findOwnDevice(id, call))
      // The merge is one level deep. Sending only operatingHoursConfiguration keeps the
      // channelConfiguration, but a section that is sent replaces the old one whole.
      chosen.forEach((device) => call.data.devices.change(device.id, { config: { ...device.config, ...config } }))
      return { result: true }
    },
  },
})
