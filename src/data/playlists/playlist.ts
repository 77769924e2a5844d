import type { RAZEnums } from '~/platform/enums/raz-enums'
import type { ValueOf } from '~/platform/enums/value-of'

/** What a playlist channel plays, and how. */
export interface Playlist extends PlaylistTotals {
  id: string
  name: string
  updatedAt?: string
  /** How the employee app shows it. Missing, or "Undefined", for "Feed". */
  theme?: string
  backgroundColor?: string
  sorting?: ValueOf<typeof RAZEnums.Sorting>
  /** The channel's own copy of a screen layout with several zones. Missing while it fills the screen. */
  deviceTemplate?: DeviceTemplate
}

export interface DeviceTemplate {
  /** The empty id for the usual layout, with one zone. */
  id: string
  /** The layout in the library that a channel's copy was made from. */
  templateId?: string
  name: string
  zones: TemplateZone[]
}

/** A part of the screen. A channel's copy also says what it plays there. */
export interface TemplateZone extends Partial<PlaylistTotals> {
  zoneId: string
  name: string
  displayName?: string
  type: ValueOf<typeof RAZEnums.ZoneType>
  isDefault?: boolean
}

interface PlaylistTotals {
  totalItems: number
  /** In seconds. */
  totalDuration: number
}

/** What a playlist is to play from now on: one content, or whatever lies in a folder. */
export interface NewPlaylistSource {
  name: string
  accountId?: string
  type: ValueOf<typeof RAZEnums.PlaylistSourceType>
  playoutProperties?: object
  /** The part of the screen; without it, the usual one. */
  zoneId?: string
  contentId?: string
  libraryId?: string
  folderId?: string
  filters?: object[]
  /** One that was made only for this playlist, such as a ticker. */
  isLocal?: true
  content?: object
}
