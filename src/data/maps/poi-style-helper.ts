import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isNullOrUndefined } from '~/platform/emptiness'
import { isRecord } from '~/platform/records'
import type { MapItemStyle } from './map-item'
import type { ThemeBranch, ThemeValue } from './map-theme'

interface Place {
  /** Both in any case. */
  type?: string
  subType?: string
  style?: MapItemStyle | null
}

type Theme = ThemeBranch | null | undefined

/** How places look: by their own style, then by what the theme says of their kind, then by the theme as a whole. */
export const poiStyleHelper = {
  /** The value of a setting by its name, such as "display.label". Words such as "Show" and "Hide" become true and false. */
  getFinalPoiStyleProperty(place: Place | null | undefined, property: string, theme: Theme): ThemeValue {
    const value = findOwnValue(place, property) ?? findThemeValue(place, property.toLowerCase(), theme)
    const word = typeof value === 'string' ? value.toLowerCase() : value
    if (word === 'visible' || word === 'show') return true
    if (word === 'none' || word === 'hide' || word === 'hidden') return false
    if (!isNullOrUndefined(word) && !['auto', 'undefined', ''].includes(String(word))) return value ?? null
    return findDefault(place, property.toLowerCase())
  },

  /** The colour for how a place stands, as `ResourceStatus` names it in any case. Null for what has no colour. */
  getReservableStatusColor(place: Place | null | undefined, status: string | undefined, theme: Theme): string | null {
    const name = coloured[status?.toLowerCase() ?? '']
    if (!name) {
      console.warn('unhandled reservable status', status)
      return null
    }
    const property = `status.${name}.color`
    const color = poiStyleHelper.getFinalPoiStyleProperty(place, property, theme) || getNestedValue(theme, property)
    return typeof color === 'string' && color ? color : null
  },
}

const { Available, Unavailable, Checkin, PendingApproval, Inactive } = ReservationEnums.ResourceStatus

/** The theme's names for them. */
const coloured: Readonly<Record<string, string>> = {
  [Available.toLowerCase()]: 'available',
  [Unavailable.toLowerCase()]: 'unavailable',
  [PendingApproval.toLowerCase()]: 'unavailable',
  [Checkin.toLowerCase()]: 'checkin',
  [Inactive.toLowerCase()]: 'inactive',
}

function findOwnValue(place: Place | null | undefined, property: string): ThemeValue | undefined {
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

/** From the place's sub-type up to the whole theme. What is null makes room for the next. */
function findThemeValue(place: Place | null | undefined, property: string, theme: Theme): ThemeValue | undefined {
  const [type, subType] = [place?.type?.toLowerCase() ?? '', place?.subType?.toLowerCase() ?? '']
  const branch = theme?.[type]
  const levels = isRecord(branch) ? [branch[subType], branch, branch.default] : []
  const found = levels.map((level) => getNestedValue(level, property)).find((value) => !isNullOrUndefined(value))
  return found ?? (getNestedValue(theme, property) || undefined)
}

function findDefault(place: Place | null | undefined, property: string): ThemeValue {
  const [type, subType] = [place?.type?.toLowerCase() ?? '', place?.subType?.toLowerCase() ?? '']
  return (
    defaults[`${type}.${subType}`]?.[property] ?? defaults[type]?.[property] ?? defaults.default?.[property] ?? null
  )
}

/** What holds when nobody has chosen. */
const defaults: Readonly<Record<string, Record<string, ThemeValue>>> = {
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
}

/** What stands at the end of a path of names. */
function getNestedValue(branch: unknown, path: string): ThemeValue {
  const value = path
    .split('.')
    .reduce<unknown>((inner, name) => (isRecord(inner) && Object.hasOwn(inner, name) ? inner[name] : null), branch)
  return typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean' ? value : null
}
