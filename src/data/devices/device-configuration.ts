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
  }
  operatingHoursConfiguration?: { isEnabled: boolean; daypartings: Dayparting[] }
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
