import type { Resource } from '~/data/reservations/places/resource'
import { FloorplanEditorEnums } from '~/platform/enums/floorplan-editor-enums'
import type { PlaceCells } from './workbook-columns'

const families = ['Room', 'Space', 'POI'] as const

interface KindCells {
  /** Missing where the place keeps its own. */
  type?: string
  subtype?: string
  isTypeValid: boolean
}

/**
 * What a row makes of its place. Capitals don't count. New places are rooms, unless the row says otherwise; a place that is
 * there stays what it is.
 */
export function readKind({ id, type = '', subtype = '' }: PlaceCells, place?: Pick<Resource, 'type'>): KindCells {
  const named = families.find((family) => isSameWord(family, type))
  if (type && !named) return { isTypeValid: false }

  for (const family of families) {
    const kind = Object.keys(FloorplanEditorEnums.POIs[family]).find((key) => isSameWord(key, subtype))
    if (kind) return { type: family, subtype: kind, isTypeValid: !named || named === family }
  }
  // Servers may know more kinds. Nobody can tell what one is a kind of.
  if (subtype) return { type: named, subtype, isTypeValid: Boolean(named || id) }
  if (!named) return { ...(!id && defaults.Room), isTypeValid: true }
  return place?.type === named ? { isTypeValid: true } : { ...defaults[named], isTypeValid: true }
}

const defaults = {
  Room: { type: 'Room', subtype: 'Room' },
  Space: { type: 'Space', subtype: 'Desk' },
  POI: { type: 'POI' },
}

/** People write "Meeting room" as well as "MeetingRoom". */
const isSameWord = (one: string, other: string) => simplify(one) === simplify(other)
const simplify = (text: string) => text.replaceAll(/\s/g, '').toLowerCase()
