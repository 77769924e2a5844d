import { deepCopy, isRecord } from '~/platform/records'
import type { MapTheme, Theme, ThemeBranch, ThemeProperty } from './map-theme'
import { themeClient } from './theme-client'

/** What holds until the account says otherwise. Hand out copies: readers may add to a theme. */
export const builtInMapTheme: MapTheme = {
  status: {
    available: { color: '#0C7E78' },
    checkin: { color: '#B25300' },
    unavailable: { color: '#C94040' },
    pendingApproval: { color: '#7B88F2' },
    inactive: { color: '#8493AE' },
  },
  room: { default: { color: '#DDE3EE' } },
  space: { default: { color: '#C4CEDE' } },
  poi: { default: { color: '#EDF2F7' } },
}

/**
 * The colours and settings that plans are drawn with: of the account, or of one of its layers, by the layer's id. They are
 * read once, and again when somebody has changed them. No theme ever fails: without an answer, what lies below it holds
 * until the next request.
 */
export const mapThemes = {
  /** The same record for everybody. */
  getTheme(layerSettingId?: string | null): Promise<MapTheme> {
    const { theme, next, reading } = find(layerSettingId)
    return theme ? Promise.resolve(theme) : (next ?? reading ?? mapThemes.refreshTheme(layerSettingId))
  },

  refreshTheme(layerSettingId?: string | null): Promise<MapTheme> {
    const entry = find(layerSettingId)
    entry.theme = undefined
    // What is under way may have been read before the change. The answer after it is new for everybody who asks meanwhile.
    if (entry.reading) return (entry.next ??= entry.reading.then(() => read(entry)))
    return read(entry)
  },

  /** After a change to the account's theme, on which all others build. */
  refreshAllCachedThemes: async (): Promise<void> =>
    void (await Promise.all([...entries.keys()].map((id) => mapThemes.refreshTheme(id)))),
}

interface Entry {
  /** Missing for the account's own. */
  layerSettingId?: string
  theme?: MapTheme
  reading?: Promise<MapTheme>
  /** Begins when `reading` has ended. */
  next?: Promise<MapTheme>
}

/** The account's own comes first, so that the others build on what is read for it. */
const entries = new Map<string | undefined, Entry>([[undefined, {}]])

function find(id: string | null | undefined): Entry {
  const layerSettingId = id || undefined
  const entry = entries.get(layerSettingId) ?? { layerSettingId }
  entries.set(layerSettingId, entry)
  return entry
}

function read(entry: Entry): Promise<MapTheme> {
  entry.next = undefined
  entry.reading = (entry.layerSettingId ? readLayerTheme(entry) : readGlobalTheme(entry)).finally(() => {
    entry.reading = undefined
  })
  return entry.reading
}

const readGlobalTheme = (entry: Entry) => apply(themeClient.getTheme(), builtInMapTheme, entry)

async function readLayerTheme(entry: Entry): Promise<MapTheme> {
  const { next, reading } = find(undefined)
  const global = await (next ?? reading ?? mapThemes.refreshTheme())
  return apply(themeClient.getLayerTheme(entry.layerSettingId ?? ''), global, entry)
}

async function apply(answer: Promise<Theme | null>, below: MapTheme, entry: Entry): Promise<MapTheme> {
  try {
    const theme = layTheme(below, (await answer)?.properties ?? [])
    // A newer one is on its way.
    if (!entry.next) entry.theme = theme
    return theme
  } catch {
    console.error('The colours of the plans could not be read')
    return deepCopy(below)
  }
}

/** What a level of the themes says, laid over a copy of what holds below it. */
export function layTheme<Below extends ThemeBranch>(below: Below, properties: readonly ThemeProperty[]): Below {
  const theme = deepCopy(below)
  properties.forEach((property) => processThemeProperty(theme, property))
  return theme
}

/** Puts a value where its key leads. The second name's branch keeps whether anything below it is of its own level. */
function processThemeProperty(theme: ThemeBranch, { key, value, isInherited, isOverridden }: ThemeProperty): void {
  const names = key.toLowerCase().split('.')
  const last = names.pop()
  if (!last || [...names, last].includes('__proto__')) return

  let branch = theme
  names.forEach((name, depth) => {
    branch = enter(branch, name)
    if (depth !== 1) return
    branch.isInherited = branch.isInherited === true || isInherited === true
    branch.isOverridden = branch.isOverridden === true || isOverridden === true
  })
  // Without a value, it's as on the level below.
  if (value !== undefined && value !== null) branch[findName(branch, last)] = value
}

function enter(branch: ThemeBranch, name: string): ThemeBranch {
  const known = findName(branch, name)
  const inner = branch[known]
  return isRecord(inner) ? inner : (branch[known] = {})
}

/** Keys come in small letters, and some names don't. */
const findName = (branch: ThemeBranch, name: string) =>
  Object.keys(branch).find((known) => known.toLowerCase() === name) ?? name
