import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'

const { Default, Geo, Campus, Building, Floor } = RAZEnums.NetworkType

/** In the order in which they can lie in each other. */
export const locationTypes = [Default, Geo, Campus, Building] as const
export type LocationType = (typeof locationTypes)[number]

export const nameLocationType = (type = ''): string => names[type]?.() ?? type

const names: Readonly<Record<string, () => string>> = {
  [Default]: () => t('MAPS.TYPES.DEFAULT', 'Location'),
  [Geo]: () => t('MAPS.TYPES.GEO', 'Geo location'),
  [Campus]: () => t('MAPS.TYPES.CAMPUS', 'Campus'),
  [Building]: () => t('MAPS.TYPES.BUILDING', 'Building'),
  [Floor]: () => t('MAPS.TYPES.FLOOR', 'Floor'),
}

/** The types in which a location of this one can't lie. */
export function getExcludedParentTypes(type: string | undefined): LocationType[] {
  if (type === Default) return [Geo, Campus, Building]
  return type === Geo || type === Campus ? [Campus, Building] : [Building]
}
