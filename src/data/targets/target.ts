import type { ResourceType } from '~/platform/enums/raz-enums'

/** Anything that names one target of rules: a tag, a row of a picker, or the record of a device, a person or a group. */
export interface Target {
  id: string
  name: string
  /** Its kind, as `resourceTagType` writes it. Without it, one of the next three may tell. */
  tagType?: string
  type?: ResourceType | string
  /** "Device", unless it is the platform of one. */
  deviceType?: string
  userType?: string
}

/** A target as tag inputs hand it over. */
export interface TargetTag extends Target {
  tagType: string
  email?: string
  /** Of a person. */
  icon?: { name: string; thumbnail?: string | null }
  /** Heads the suggestions that belong together. */
  group?: string
  /** What is known about it besides. */
  source?: TargetSource | null
  /** It was typed, and its field has found it wrong. Its `id` is the text. */
  invalid?: boolean
  /** Can't be removed. */
  readOnly?: boolean
}

/** The record of any target, as far as it tells people which one is meant. */
export interface TargetSource {
  id?: string
  name?: string
  deviceType?: string
  networkName?: string
  deviceCount?: number
  subNetworkDeviceCount?: number
  userCount?: number
  email?: string
}
