import type { RAZEnums } from '~/platform/enums/raz-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { PlayoutProperty } from './playout-property'

/** How a display is divided into zones: one from the organisation's templates, or a channel's copy of one. */
export interface DeviceTemplate {
  /** The empty id for the usual template, with one zone. */
  id: string
  /** The template that a channel's copy was made from. */
  templateId?: string
  name: string
  /** Comes with the system, so nobody changes or removes it. */
  isSystem?: boolean
  isDisabled?: boolean
  /** Of a channel's copy: the template is gone. */
  isTemplateDeleted?: boolean
  /** Of a channel's copy: it was changed for this channel. */
  isCustomized?: boolean
  /** Only when the list was asked for it. */
  totalChannels?: number
  zones: TemplateZone[]
  /** The first one is in use. */
  layouts?: TemplateLayout[]
}

/** What a part of the screen is for. A channel's copy also says how much it plays there. */
export interface TemplateZone {
  zoneId: string
  name: string
  displayName?: string
  type: ValueOf<typeof RAZEnums.ZoneType>
  /** Set by the template: nobody fills it, and no screen offers it. */
  locked?: boolean
  /** The zone that stands for the whole channel. */
  isDefault?: boolean
  /** The most items; 0 or nothing for as many as people like. */
  maxItems?: number
  settings?: ZoneSettings
  totalItems?: number
  /** In seconds. */
  totalDuration?: number
}

export interface ZoneSettings {
  /** 1 for a zone that shows one content. */
  maxItems?: number
  /** The content types that it takes. Missing or empty for all. */
  contentTypes?: string[]
  defaultPlayoutProperties?: PlayoutProperty
  sorting?: PlaylistSorting
}

export type PlaylistSorting = ValueOf<typeof RAZEnums.Sorting>

export interface TemplateLayout {
  name: string
  /** The same layout for displays of different sizes. */
  targets: LayoutTarget[]
}

/** Sizes and places are in pixels of a display as large as this. */
export interface LayoutTarget {
  width: number
  height: number
  isDefault?: boolean
  zones: ZonePlacement[]
}

export interface ZonePlacement {
  zoneId: string
  xPosition: number
  yPosition: number
  width: number
  height: number
  /** What is higher lies in front. */
  zIndex?: number
  backgroundColor?: string
  cssStyles?: string
}

/** A zone together with its place on the display. One that has no place there has no size. */
export type FullZone = Partial<ZonePlacement> & TemplateZone
