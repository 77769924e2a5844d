import type { UpdateFrequency, UpdateScheduleType } from '~/platform/enums/device-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { Dayparting } from '~/platform/time/dayparting'

/** How a device behaves. What isn't set on the device itself comes from its location. */
export interface DeviceConfig {
  channelConfiguration?: {
    /** "Single" shows the one channel that an administrator has assigned. */
    publishMode?: 'Single' | 'Multiple' | 'Undefined'
    /** Only playlists can be published to a device with "Autoplay". */
    playbackMode?: 'Autoplay' | 'ChannelBrowsing' | null
    channelId?: string | null
  }
  displayConfiguration?: { orientation?: 'Landscape' | 'InverseLandscape' | 'Portrait' | 'InversePortrait' }
  contentDeliveryConfiguration?: { mode?: string; cdnUrl?: string }
  streamingConfiguration?: {
    isLowBandwidthModeSupported?: boolean
    /** Null where the default holds. */
    lowBandwidthMode?: boolean | null
    defaultLowBandwidthMode?: boolean
  }
  softwareUpdatesConfiguration?: {
    /** Missing or null where the default holds. */
    isAutomaticUpdatesEnabled?: boolean | null
    isDefaultAutomaticUpdatesEnabled?: boolean
    schedule?: UpdateSchedule | null
    /** Whether the player can update itself again and again, and on a certain day. */
    isFrequencyUpdateSupported?: boolean
    isSchedulingUpdateSupported?: boolean
  }
  networkConfiguration?: {
    /** Otherwise the player has the address below. */
    autoDetectIp?: boolean
    ipAddress?: string | null
  }
  synchronizationConfiguration?: {
    /** Contents come at any time, otherwise only in the window below. */
    autoSync?: boolean
    syncSchedule?: TimeWindow | null
  }
  alertConfiguration?: {
    /** Whether people are told when something is wrong with the device, and when. */
    deviceAlerts?: boolean
    deviceAlertsSchedule?: TimeWindow | null
  }
  /** Its times, too, are those of the device's own clock. */
  operatingHoursConfiguration?: { isEnabled: boolean; daypartings: Dayparting[] }
}

export type UpdateSchedule =
  | { updateType: typeof UpdateScheduleType.Recurring; updateTime: ValueOf<typeof UpdateFrequency> }
  | { updateType: typeof UpdateScheduleType.Scheduled; scheduledDate: string }

/** Times of day, such as "22:00", by the device's own clock. They are never converted. */
export interface TimeWindow {
  startTime?: string
  endTime?: string
}

/** Something that is settled for a device by a key, on itself or further up. */
export interface DeviceProperty extends PropertyValue {
  /** Where it comes from. Missing for a property that only the device has. */
  origin?: {
    id: string
    name: string
    type: string
    value: string
    /** The device has a value of its own in place of this one. */
    isOverridden: boolean
  }
}

export interface PropertyChange extends PropertyValue {
  /** The key so far, when it changes too. */
  originalKey?: string
}

interface PropertyValue {
  key: string
  value: string
  disabled?: boolean
}
