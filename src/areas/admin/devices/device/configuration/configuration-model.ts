import type { Device } from '~/data/devices/device'
import type { DeviceConfig, TimeWindow, UpdateSchedule } from '~/data/devices/device-configuration'
import type { ChannelMode } from '~/data/devices/device-ui-service'
import type { Draft } from '~/parts/editing/draft'
import { SoftwareUpdateMode, UpdateFrequency, UpdateScheduleType } from '~/platform/enums/device-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { findChangedFields } from '~/platform/changes'
import { isEmpty } from '~/platform/guids'
import type { Dayparting } from '~/platform/time/dayparting'

/** How a display behaves, as people change it in the form. All times are those of the display's own clock. */
export interface ConfigurationModel {
  channelMode: ChannelMode
  channelId: string | null
  softwareUpdates: ValueOf<typeof SoftwareUpdateMode>
  softwareUpdatesSchedule: UpdateSchedule | null
  /** None: it is always on. */
  operatingHours: readonly Dayparting[]
  autoDetectIp: boolean
  ipAddress: string
  autoSync: boolean
  syncSchedule: TimeWindow | null
  deviceAlerts: boolean
  deviceAlertsSchedule: TimeWindow | null
}

/** What the sections of the form share. */
export interface SectionProps {
  device: Device
  draft: Draft<ConfigurationModel>
}

const { Automatic, Manual, Inherited } = SoftwareUpdateMode
const { SingleChannel, Autoplay, ChannelBrowsing } = RAZEnums.ChannelMode

export function readConfiguration(config: DeviceConfig): ConfigurationModel {
  const { isAutomaticUpdatesEnabled: updates, schedule } = config.softwareUpdatesConfiguration ?? {}
  const { isEnabled = true, daypartings } = config.operatingHoursConfiguration ?? {}
  const { autoDetectIp, ipAddress } = config.networkConfiguration ?? {}
  const { autoSync, syncSchedule } = config.synchronizationConfiguration ?? {}
  const { deviceAlerts, deviceAlertsSchedule } = config.alertConfiguration ?? {}
  return {
    channelMode: readChannelMode(config.channelConfiguration),
    channelId: config.channelConfiguration?.channelId ?? null,
    softwareUpdates: updates === true ? Automatic : updates === false ? Manual : Inherited,
    softwareUpdatesSchedule: schedule ?? null,
    operatingHours: (isEnabled && daypartings) || [],
    autoDetectIp: autoDetectIp ?? true,
    ipAddress: ipAddress ?? '',
    autoSync: autoSync ?? true,
    syncSchedule: syncSchedule ?? null,
    deviceAlerts: deviceAlerts ?? false,
    deviceAlertsSchedule: deviceAlertsSchedule ?? null,
  }
}

function readChannelMode(channels: DeviceConfig['channelConfiguration']): ChannelMode {
  if (!channels || channels.publishMode === 'Single') return SingleChannel
  return channels.playbackMode === Autoplay ? Autoplay : ChannelBrowsing
}

/** Only the groups that somebody has changed. The others may have been changed by somebody else meanwhile. */
export const findChangedGroups = (before: ConfigurationModel, after: ConfigurationModel): DeviceConfig =>
  findChangedFields(writeGroups(before), writeGroups(after))

const writeGroups = (model: ConfigurationModel): DeviceConfig => ({
  channelConfiguration:
    model.channelMode === SingleChannel
      ? { publishMode: 'Single', channelId: model.channelId }
      : { publishMode: 'Multiple', playbackMode: model.channelMode, channelId: null },
  softwareUpdatesConfiguration: {
    isAutomaticUpdatesEnabled: model.softwareUpdates === Inherited ? null : model.softwareUpdates === Automatic,
    schedule: model.softwareUpdatesSchedule,
  },
  operatingHoursConfiguration: writeOperatingHours(model),
  networkConfiguration: { autoDetectIp: model.autoDetectIp, ipAddress: model.ipAddress.trim() || null },
  synchronizationConfiguration: { autoSync: model.autoSync, syncSchedule: model.syncSchedule },
  alertConfiguration: { deviceAlerts: model.deviceAlerts, deviceAlertsSchedule: model.deviceAlertsSchedule },
})

export const writeOperatingHours = ({ operatingHours }: Pick<ConfigurationModel, 'operatingHours'>) => ({
  isEnabled: operatingHours.length > 0,
  daypartings: [...operatingHours],
})

type Updates = Pick<ConfigurationModel, 'softwareUpdates' | 'softwareUpdatesSchedule'>

/**
 * Another way to update begins without a day, or with the usual frequency where the player knows frequencies. Back at the
 * stored way, what is stored for it holds again.
 */
export function chooseUpdateMode(
  mode: Updates['softwareUpdates'],
  saved: Updates,
  { hasFrequencies }: { hasFrequencies: boolean },
): Updates {
  if (mode === saved.softwareUpdates) return saved
  const { Recurring } = UpdateScheduleType
  const isRecurring = mode === Automatic && hasFrequencies
  return {
    softwareUpdates: mode,
    softwareUpdatesSchedule: isRecurring ? { updateType: Recurring, updateTime: UpdateFrequency.Daily } : null,
  }
}

/** Whether something is still missing that the changed settings need. */
export function isIncomplete(model: ConfigurationModel, saved: ConfigurationModel): boolean {
  const isWindowMissing = (window: TimeWindow | null) => !window?.startTime || !window.endTime
  return (
    // A display that has had no channel so far can be changed all the same.
    (model.channelMode === SingleChannel && isEmpty(model.channelId) && saved.channelMode !== SingleChannel) ||
    (!model.autoDetectIp && !model.ipAddress.trim()) ||
    (!model.autoSync && isWindowMissing(model.syncSchedule)) ||
    (model.deviceAlerts && isWindowMissing(model.deviceAlertsSchedule))
  )
}
