import { translateMapsPoi } from '~/data/maps/place-kinds'
import type { Resource } from '~/data/reservations/places/resource'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'

const { Building, Floor, Zone } = RAZEnums.NetworkType

/** What can be settled for a place. Only workspaces can be moved, or made into another kind. */
export type PlaceClass = 'location' | 'building' | 'floor' | 'zone' | 'workspace'

export function determineType(type: string): PlaceClass {
  if (type === Building) return 'building'
  if (type === Floor) return 'floor'
  if (type === Zone) return 'zone'
  return ['Room', 'Space', 'POI'].includes(type) ? 'workspace' : 'location'
}

/** "Desk, Floor 2, Harbour House" */
export function describePlace({ type, subType, floorName, networkName, ...place }: Resource): string {
  const kind = { location: sayLocation, building: sayBuilding, floor: sayFloor, zone: sayZone, workspace: undefined }
  const name = kind[determineType(type)]?.() ?? translateMapsPoi(subType) ?? subType ?? type
  // Buildings and floors say their own name there.
  const around = [floorName, networkName].filter((one) => one && one !== place.name)
  return [name, ...around].join(', ')
}

const sayLocation = () => t('MAPS.TYPES.DEFAULT', 'Location')
const sayBuilding = () => t('MAPS.TYPES.BUILDING', 'Building')
const sayFloor = () => t('MAPS.TYPES.FLOOR', 'Floor')
const sayZone = () => t('MAPS.TYPES.ZONE', 'Zone')

/** Whether it is open. */
export const listPlaceStatuses = () => [
  { value: 'Inherit', label: t('RESERVATIONS.PLACE.AS_ABOVE', 'As the place above') },
  { value: 'Active', label: t('RESERVATIONS.PLACE.ACTIVE', 'In use') },
  { value: 'Inactive', label: t('RESERVATIONS.PLACE.INACTIVE', 'Closed') },
]

/** What it means to leave the capacity open. */
export const explainNoCapacity = (subType: string | undefined): string =>
  subType === 'Desk'
    ? t('RESERVATIONS.PLACE.CAPACITY_DESK', 'Leave empty or set to zero to default to a capacity of one')
    : t('RESERVATIONS.PLACE.CAPACITY_HINT', 'Leave empty or set to zero to disable capacity check')
