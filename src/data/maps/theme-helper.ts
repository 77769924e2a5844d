import { colord } from 'colord'
import { isRecord } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { readDisplayValue, translateDisplayLabel } from './display-modes'
import type { MapTheme, Theme, ThemeBranch, ThemeProperty } from './map-theme'
import { builtInMapTheme, layTheme, mapThemes } from './map-themes'
import { getSubTypesList } from './place-kinds'
import { themeClient } from './theme-client'

/** Rooms, spaces such as desks, and all other places. */
export const resourceKinds = ['room', 'space', 'poi'] as const
export type ResourceKind = (typeof resourceKinds)[number]

export const statusNames = ['available', 'unavailable', 'checkin', 'inactive'] as const
export type StatusName = (typeof statusNames)[number]

/** How places of one kind look. What is missing is as the level above says. */
export interface ResourceTheme {
  type: ResourceKind
  /** In small letters, "default" for all of the type. */
  subType: string
  name: string
  color?: string
  statusColors?: Partial<Record<StatusName, string>>
  markerDisplay?: string
  labelDisplay?: string
  markerStyle?: string
  healthInfoDisplay?: string
  /** The empty id stands for no photo at all. */
  photoContentId?: string
  /** In place of the id: where one has just been uploaded to. */
  photoContentUrl?: string
  /** Whether it says anything on the level that it was read from. */
  isOverridden?: boolean
}

/** The theme of the account, or of one of its layers. */
export interface ThemeLevel {
  /** How plans look there. */
  theme: MapTheme
  /** What this level says itself, and nothing else. */
  own: ThemeBranch
  /** How plans would look if it said nothing. */
  below: MapTheme
}

/** What people change about the look of plans. */
export const themeHelper = {
  /** Rejects when any of it can't be read: nobody should take what is missing for the usual. */
  async readLevel(layerSettingId?: string): Promise<ThemeLevel> {
    const [account, layer] = await Promise.all([
      themeClient.getTheme(),
      layerSettingId ? themeClient.getLayerTheme(layerSettingId) : null,
    ])
    const below = layerSettingId ? layTheme(builtInMapTheme, ownPropertiesOf(account)) : builtInMapTheme
    const own = ownPropertiesOf(layerSettingId ? layer : account).map((one) => ({ ...one, isOverridden: true }))
    return { theme: layTheme(below, own), own: layTheme<ThemeBranch>({}, own), below }
  },

  /** One for each kind of place that a part of a theme speaks of, such as `theme.room`. */
  toResourceThemes: (group: unknown, type: ResourceKind): ResourceTheme[] =>
    Object.entries(isRecord(group) ? group : {}).flatMap(([subType, entry]) =>
      isRecord(entry) ? [readResourceTheme(type, subType, branchOf(entry))] : [],
    ),

  /** Missing values come from the other one. */
  fillIn(resource: ResourceTheme, fallback: ResourceTheme): ResourceTheme {
    const own = Object.entries(resource).filter(([, value]) => value !== undefined)
    const statusColors = { ...fallback.statusColors, ...resource.statusColors }
    return { ...fallback, isOverridden: false, ...Object.fromEntries(own), statusColors }
  },

  /** All that can be set for a kind of place. What is null is as the level above says. */
  getThemeProperties(resource: ResourceTheme): ThemeProperty[] {
    const { type, subType, statusColors = {} } = resource
    const settings: [string, string | undefined][] = [
      ['color', resource.color],
      ...statusNames.map((name): [string, string | undefined] => [`status.${name}.color`, statusColors[name]]),
      ['display.label', resource.labelDisplay],
      ['display.marker', resource.markerDisplay],
      ['display.markerstyle', resource.markerStyle],
      ['display.healthinfo', resource.healthInfoDisplay],
      ['photo.contentid', resource.photoContentId ?? resource.photoContentUrl],
    ]
    return settings.map(([name, value]) => ({
      key: `${type}.${subType}.${name}`.toLowerCase(),
      value: value || null,
      ...(name === 'photo.contentid' && { type: 'Content' }),
    }))
  },

  /** On a layer or, without one, for the whole account. All plans look so from then on. */
  async saveTheme(properties: readonly ThemeProperty[], layerSettingId?: string): Promise<true> {
    if (layerSettingId) {
      await themeClient.updateLayerTheme(layerSettingId, properties)
      void mapThemes.refreshTheme(layerSettingId)
    } else {
      await themeClient.updateTheme('default', properties)
      void mapThemes.refreshAllCachedThemes()
    }
    return true
  },

  /** Whether there is anything to take back on this level. */
  isShowRevertBtn: ({ isOverridden }: ResourceTheme): boolean => isOverridden === true,

  /** Empty for what isn't a colour. */
  convertToHex(color: string | null | undefined): string {
    const parsed = colord(color ?? '')
    return parsed.isValid() ? parsed.toHex() : ''
  },

  translateDisplayLabel,
}

/** Layers also list what they inherit. */
const ownPropertiesOf = (theme: Theme | null): ThemeProperty[] =>
  (theme?.properties ?? [])
    .filter(({ isInherited, value }) => !isInherited && value !== null && value !== undefined && value !== '')
    .map(({ key, value }) => ({ key, value }))

function readResourceTheme(type: ResourceKind, subType: string, entry: ThemeBranch): ResourceTheme {
  const { status, display, photo, color, isOverridden } = entry
  const colors = statusNames.flatMap((name) => {
    const own = readText(branchOf(branchOf(status)[name]).color)
    return own ? [[name, own]] : []
  })
  const { marker, label, markerstyle, healthinfo } = branchOf(display)
  return {
    type,
    subType,
    name: nameOf(type, subType),
    color: readText(color),
    statusColors: colors.length > 0 ? Object.fromEntries(colors) : undefined,
    markerDisplay: readDisplayValue(marker),
    labelDisplay: readDisplayValue(label),
    markerStyle: readDisplayValue(markerstyle),
    healthInfoDisplay: readDisplayValue(healthinfo),
    photoContentId: readText(branchOf(photo).contentid),
    isOverridden: isOverridden === true,
  }
}

const branchOf = (value: unknown): ThemeBranch => (isRecord(value) ? (value as ThemeBranch) : {})
const readText = (value: unknown): string | undefined => (typeof value === 'string' && value ? value : undefined)

const nameOf = (type: ResourceKind, subType: string): string =>
  subType === 'default'
    ? t('MAPS.THEME.DEFAULT', 'Default')
    : (getSubTypesList(type).find(({ value }) => value.toLowerCase() === subType)?.label ?? subType)
