import { getSubTypesList } from '~/data/maps/place-kinds'
import type { Resource } from '~/data/reservations/places/resource'
import type { ListedFacility } from '~/parts/reservations/reservation-facilities-tags-input'
import { t } from '~/platform/texts/texts'

/** What somebody has settled for all of the places. Whatever is missing stays as each of them has it. */
export interface BatchEdit {
  type?: string
  subType?: string
  /** Without a floor, they lie on none. */
  location?: Pick<Resource, 'networkId' | 'networkName' | 'floorId' | 'floorName'>
  /** Null for any number of people. */
  capacity?: number | null
  status?: string
  isReservable?: boolean
  facilities?: readonly ListedFacility[]
}

/** All that the places offer, and which of it only some have. */
export function listFacilities(places: readonly Resource[]): ListedFacility[] {
  const known = new Map<string, ListedFacility>()
  for (const facility of places.flatMap(({ facilities }) => facilities)) {
    const key = facility.type.toLowerCase()
    if (!known.has(key)) known.set(key, facility)
  }
  const tooltip = t(
    'RESERVATIONS.BATCH.ONLY_SOME',
    'This facility only applies to some of the resources. Delete and add the facility again to apply to all resources.',
  )
  return [...known.values()].map((facility) =>
    places.every((place) => has(place.facilities, facility)) ? facility : { ...facility, customTag: true, tooltip },
  )
}

/** The kind that fits the new type: the one that they had in common, or else the first. */
export function changeBatchType(type: string, common: string | undefined): Pick<BatchEdit, 'type' | 'subType'> {
  const kinds = getSubTypesList(type)
  return { type, subType: (kinds.find(({ value }) => value === common) ?? kinds[0])?.value }
}

/** The place as it is to be. */
export function applyBatchEdit(place: Resource, edit: BatchEdit): Resource {
  const { location, capacity, facilities, ...others } = edit
  return {
    ...place,
    ...others,
    ...(location && { networkId: location.networkId, floorId: location.floorId }),
    ...(capacity !== undefined && { capacity: capacity ?? undefined }),
    ...(facilities && { facilities: changeFacilities(place, facilities) }),
  }
}

/** Each keeps its own, with all that is known about them, and gets what is for all. */
function changeFacilities(place: Resource, wanted: readonly ListedFacility[]): Resource['facilities'] {
  const added = wanted.filter((facility) => !facility.customTag && !has(place.facilities, facility))
  return [
    ...place.facilities.filter((facility) => has(wanted, facility)),
    ...added.map(({ type, name }) => ({ type, name, metadata: [] })),
  ]
}

const has = (facilities: readonly ListedFacility[], { type }: ListedFacility) =>
  facilities.some((facility) => facility.type.toLowerCase() === type.toLowerCase())
