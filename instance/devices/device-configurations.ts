import type { DeviceConfig } from '~/data/devices/device-configuration'
import { accountOf } from '../core/accounts'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import type { Call, Operations } from '../core/service'
import { merge } from '../core/table'
import type { Device } from './device'
import { findOwnDevice } from './devices'
import { findShownDevice } from './looking'

declare module '../core/accounts' {
  interface Account {
    /** What holds for devices that say nothing themselves. */
    deviceDefaults?: Pick<DeviceConfig, 'softwareUpdatesConfiguration' | 'streamingConfiguration'>
  }
}

export const deviceConfigurationOperations: Operations = {
  'GET /:id/configuration': (call) => showConfiguration(findShownDevice(call.params.id, call), call),
  'PUT /:id/configuration': (call) => {
    const { id, config } = findOwnDevice(call.params.id ?? '', call)
    call.data.devices.change(id, { config: merge(config, call.body<DeviceConfig>()) })
    return { result: true }
  },
  'GET /configurations/me': (call) => accountOf(call.me, call.data).deviceDefaults ?? {},
  'PATCH /configurations/me': (call) => {
    if (!hasRight(call.me, '#')) throw new Refusal(403)
    const { id, deviceDefaults = {} } = accountOf(call.me, call.data)
    return call.data.accounts.change(id, { deviceDefaults: merge(deviceDefaults, call.body()) }).deviceDefaults
  },
}

/** What a device has itself, beside what would hold without it. */
function showConfiguration({ config }: Device, { data, me }: Call): DeviceConfig {
  const { softwareUpdatesConfiguration: updates, streamingConfiguration: streaming } =
    accountOf(me, data).deviceDefaults ?? {}
  return {
    ...config,
    softwareUpdatesConfiguration: {
      isFrequencyUpdateSupported: true,
      isSchedulingUpdateSupported: true,
      ...config.softwareUpdatesConfiguration,
      isDefaultAutomaticUpdatesEnabled: updates?.isAutomaticUpdatesEnabled ?? false,
    },
    streamingConfiguration: {
      isLowBandwidthModeSupported: true,
      ...config.streamingConfiguration,
      defaultLowBandwidthMode: streaming?.lowBandwidthMode ?? false,
    },
  }
}
