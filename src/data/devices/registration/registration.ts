import type { ChannelMode } from '../device-ui-service'

/** Where a new device belongs and what it plays. */
export interface Placement {
  networkId?: string | null
  /** "Multiple" for all that is published to it. The playback mode then says how it goes through them. */
  channelPublishMode: 'Single' | 'Multiple'
  channelPlaybackMode?: Exclude<ChannelMode, 'SingleChannel'>
  /** Of the first group that was chosen. */
  deviceGroupId: string | null
}

/** Devices prove with it that they belong to the account. */
export interface Registrar {
  /** The account's. Missing when it couldn't be read. */
  apiKey?: string
  securityToken?: string
  orvantiUrl: string
  capabilities: ['PolicyBasedRegistration']
}

export interface RegistrationRequest extends Placement, Registrar {
  /** Only where a device shows one. Other devices are named by what is built into them. */
  code?: string
  deviceName: string
  deviceDescription?: string | null
  /** Null, or missing, for a device with several channels. */
  defaultChannelId?: string | null
  /** The same again, where there is no code. */
  channelId?: string | null
  deviceTags: string[]
  /** The client's version: with a code under the first name, otherwise under the second. */
  orvanti_core_version?: string
  orvantiConsoleVersion?: string
}

/** Devices that get their record before they are there. */
export interface PreregistrationRequest extends Placement {
  name: string
  description?: string | null
  channelId?: string
  /** How many. */
  provisionCount: number
  tags: string[]
}

/** What a file says to the devices that read it. */
export interface RegistrationPolicy extends Placement {
  /** One of `RAZEnums.PolicyType`. */
  type: string
  channelId?: string
  deviceDescription?: string | null
  deviceTags: string[]
  /** A package for players that know no such files. Their server spells these so. */
  nTPServer?: string | null
  timeZone?: string | null
  proxyServer?: string | null
  customScript?: string | null
  dHCPSettings?: {
    iPAddress?: string | null
    subnetMask?: string | null
    gateway?: string | null
    primaryDNS?: string | null
    secondaryDNS?: string | null
  }
  /** How a script reaches the endpoint that it runs on. */
  username?: string | null
  password?: string | null
  protocol?: string
  slot?: number
  version?: string
}

/** What people can say of a new device besides. Only the first group counts. */
export interface AdvancedOptions {
  description?: string | null
  groups: { id: string; name: string }[]
  tags: string[]
}

/** One device of a list that somebody brings along. */
export interface RegistrationRow {
  serialNumber: string
  location?: string
  /** An id, or "autoplay" or "channelbrowsing" in any case. */
  channel?: string
  devicegroup?: string
  /** What these mean, once that was looked up. */
  locationSource?: RowSource
  channelSource?: RowSource
  groupSource?: RowSource
}

/** "None" stands for no channel, and for no group. */
export interface RowSource {
  id: string
  name: string
  /** Why it isn't what the row says. */
  error?: string
  /** Stands in for a location that can't be used. */
  _isDefault?: true
}
