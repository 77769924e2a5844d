import type { Homepage } from '~/data/theme/homepage'
import { RAZEnums } from '~/platform/enums/raz-enums'

/** The building that a page was made for. One of a region or a company serves many, where people's own is meant. */
export function findBuildingOfPage({
  locationId,
  locationName,
  locationType = RAZEnums.NetworkType.Building,
}: Pick<Homepage, 'locationId' | 'locationName' | 'locationType'>): { id: string; name?: string } | undefined {
  if (!locationId || locationType !== RAZEnums.NetworkType.Building) return undefined
  return { id: locationId, ...(locationName && { name: locationName }) }
}
