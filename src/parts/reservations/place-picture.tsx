import { getPlacePhoto } from '~/data/reservations/place-photo'
import type { Resource } from '~/data/reservations/resource'
import { Thumbnail, type StandIn } from '~/kit/media/thumbnail'
import { FloorplanEditorEnums } from '~/platform/enums/floorplan-editor-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'

const { Building, Space } = ReservationEnums.ResourceType
const { Parking, Locker } = FloorplanEditorEnums.POIs.POI

type PlaceOfKind = Partial<Pick<Resource, 'type' | 'subType' | 'sourceObject'>>

/** A place's photo, or the sign of its kind. */
export const PlacePicture = ({ place, size }: { place: PlaceOfKind | undefined; size: number }) => (
  <Thumbnail imageSrc={getPlacePhoto(place, 'image-small')} kind={signOf(place)} size={size} />
)

export function signOf({ type, subType }: Omit<PlaceOfKind, 'sourceObject'> = {}): StandIn {
  if (subType === Parking) return 'parking'
  if (subType === Locker) return 'locker'
  if (type === Building) return 'building'
  if (type === 'Floor') return 'floor'
  return type === Space ? 'desk' : 'room'
}
