import { findPlacePhoto } from '~/data/reservations/places/place-photo'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isNullOrUndefined } from '~/platform/emptiness'
import { isRecord } from '~/platform/records'
import { imagePreview } from '~/platform/requests/media-addresses'
import type { MapItemStyle, MediaAsset } from './map-item'
import type { ThemeBranch, ThemeValue } from './map-theme'

/** A room, a desk, a zone or anything else on a plan. */
export interface StyledPlace {
  /** Both in any case. */
  type?: string
  subType?: string
  style?: MapItemStyle | null
  mediaAssets?: MediaAsset[] | null
  updatedAt?: string
}

type Place = StyledPlace | null | undefined
type Theme = ThemeBranch | null | undefined

/**
 * How places look: by their own style, then by what the theme says of their kind, then by the theme as a whole, then by
 * what holds when nobody has chosen. Settings have names such as "display.label".
 */
export const poiStyleHelper = {
  /** Plans are drawn in one of two ways, 1 or 2, which differ in what holds when nobody has chosen. */
  setVersion(version: number): void {
    defaults = versions[version] ?? defaults
  },

  /** The value to draw with. Words such as "Show" and "Hide" become true and false. */
  getFinalPoiStyleProperty(place: Place, property: string, theme: Theme): ThemeValue {
    const value = poiStyleHelper.getPoiStyleProperty(place, property, theme)
    const word = typeof value === 'string' ? value.toLowerCase() : value
    if (word === 'visible' || word === 'show') return true
    if (word === 'none' || word === 'hide' || word === 'hidden') return false
    const isOpen = word === 'auto' || word === 'undefined' || word === ''
    return isOpen ? poiStyleHelper.getSystemDefaultStyleValue(place, property) : value
  },

  /** As the place or the theme has it; an empty text when neither says anything. */
  getPoiStyleProperty: (place: Place, property: string, theme: Theme): ThemeValue =>
    findOwnValue(place, property) ?? poiStyleHelper.getThemeStyleProperty(place, property, theme),

  getThemeStyleProperty(place: Place, property: string, theme: Theme): ThemeValue {
    const [path, kind] = [property.toLowerCase(), place?.type?.toLowerCase()]
    const branch = kind ? theme?.[kind] : undefined
    const subType = place?.subType?.toLowerCase()
    const levels = isRecord(branch) ? [subType && getNestedValue(branch, subType), branch, branch.default] : []
    const found = levels.map((level) => readValue(level, path)).find((value) => value !== null)
    return found ?? (readValue(theme, path) || '')
  },

  getSystemDefaultStyleValue(place: Place, property: string): ThemeValue {
    const [path, type, subType] = [property, place?.type ?? '', place?.subType ?? ''].map((name) => name.toLowerCase())
    const levels = [`${type}.${subType}`, type, 'default'].map((level) => defaults[level ?? '']?.[path ?? ''])
    return levels.find((value) => !isNullOrUndefined(value)) ?? null
  },

  getNestedValue,

  /** The colour for how a place stands, as `ResourceStatus` names it in any case. Null for what has no colour. */
  getReservableStatusColor(place: Place, status: string | undefined, theme: Theme): string | null {
    const name = resourceStatuses[status?.toLowerCase() ?? '']
    if (name) return findStatusColor(place, name, theme) ?? readColor(theme, `status.${name}.color`)
    console.warn('unhandled reservable status', status)
    return null
  },

  /** The same for a booking, as `EventStatus` names it. Null also for one that is over, or yet to come. */
  getEventStatusColor(place: Place, status: string | undefined, theme: Theme): string | null {
    const name = eventStatuses[status?.toLowerCase() ?? '']
    if (name === undefined) console.warn('unhandled event status', status)
    if (!name) return null
    const isWaiting = name === 'pendingApproval'
    return isWaiting ? readColor(theme, 'status.pendingApproval.color') : findStatusColor(place, name, theme)
  },

  /** The address of the picture that stands for a place: its own, or the one that the theme has for its kind. */
  getResourcePhoto(place: Place, theme: Theme): string | null {
    const { mediaAssets, updatedAt } = place ?? {}
    const own = findPlacePhoto(mediaAssets)
    const photo = imagePreview(own?.contentId, own?.key === 'buildingPhoto' ? High : Medium, updatedAt)
    if (photo) return photo
    const themed = poiStyleHelper.getFinalPoiStyleProperty(place, 'photo.contentid', theme)
    return typeof themed === 'string' ? (imagePreview(themed, Medium, updatedAt) ?? null) : null
  },
}

const { High, Medium } = RAZEnums.ImageProfile
const { ResourceStatus, EventStatus } = ReservationEnums

/** The theme's names for how places stand. */
const resourceStatuses: Readonly<Record<string, string>> = {
  [ResourceStatus.Available.toLowerCase()]: 'available',
  [ResourceStatus.Unavailable.toLowerCase()]: 'unavailable',
  [ResourceStatus.PendingApproval.toLowerCase()]: 'unavailable',
  [ResourceStatus.Checkin.toLowerCase()]: 'checkin',
  [ResourceStatus.Inactive.toLowerCase()]: 'inactive',
}

/** And for how bookings stand. Nothing for those without a colour. */
const eventStatuses: Readonly<Record<string, string>> = {
  [EventStatus.Conflict.toLowerCase()]: 'unavailable',
  [EventStatus.NotConfirmed.toLowerCase()]: 'unavailable',
  [EventStatus.Error.toLowerCase()]: 'unavailable',
  [EventStatus.Checkin.toLowerCase()]: 'checkin',
  [EventStatus.Active.toLowerCase()]: 'available',
  [EventStatus.PendingApproval.toLowerCase()]: 'pendingApproval',
  [EventStatus.Completed.toLowerCase()]: '',
  [EventStatus.Cancelled.toLowerCase()]: '',
  [EventStatus.Pending.toLowerCase()]: '',
}

function findStatusColor(place: Place, status: string, theme: Theme): string | null {
  const color = poiStyleHelper.getFinalPoiStyleProperty(place, `status.${status}.color`, theme)
  return typeof color === 'string' && color ? color : null
}

function readColor(theme: Theme, path: string): string | null {
  const color = getNestedValue(theme, path)
  return typeof color === 'string' && color ? color : null
}

function findOwnValue(place: Place, property: string): ThemeValue | undefined {
  const { showMarker, showLabel, showHealth, markerStyle, markerSize, color, fillColor, labelColor } =
    place?.style ?? {}
  const own: Readonly<Record<string, ThemeValue | undefined>> = {
    'display.marker': showMarker,
    showmarker: showMarker,
    'display.label': showLabel,
    showlabel: showLabel,
    'display.healthinfo': showHealth,
    showhealth: showHealth,
    'display.markerstyle': markerStyle,
    markerstyle: markerStyle,
    'display.markersize': markerSize,
    markersize: markerSize,
    color: color || fillColor || undefined,
    fillcolor: color || fillColor || undefined,
    labelcolor: labelColor || undefined,
  }
  return own[property.toLowerCase()]
}

/** By type, or by type and sub-type. */
type Defaults = Readonly<Record<string, Record<string, ThemeValue>>>

const versions: Readonly<Record<number, Defaults>> = {
  1: { default: { labelfont: 'Arial' }, zone: { color: '#FFE9EC' } },
  2: {
    default: {
      labelfont: 'Inter',
      labelcolor: '#1E293B',
      labeloutlinecolor: '#F7F8FB',
      labeloutlinewidth: 1.5,
      markersize: 30,
    },
    poi: { 'display.label': false },
    room: { 'display.label': true },
    space: { 'display.label': true },
    zone: { color: 'rgba(79, 138, 240, 0.85)' },
  },
}

let defaults: Defaults = versions[2] ?? {}

/** What stands at the end of a path of names; null when there is no such path. */
function getNestedValue(record: unknown, path: string): unknown {
  if (!path) return null
  return (
    path
      .split('.')
      .reduce<unknown>((inner, name) => (isRecord(inner) && Object.hasOwn(inner, name) ? inner[name] : null), record) ??
    null
  )
}

function readValue(branch: unknown, path: string): ThemeValue {
  const value = getNestedValue(branch, path)
  return typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean' ? value : null
}
