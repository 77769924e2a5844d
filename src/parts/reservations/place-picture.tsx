import { getPlacePhoto } from '~/data/reservations/places/place-photo'
import type { Resource } from '~/data/reservations/places/resource'
import type { IconShape } from '~/kit/icons/icon'
import { Thumbnail, type StandIn } from '~/kit/media/thumbnail'
import { FloorplanEditorEnums } from '~/platform/enums/floorplan-editor-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'

const { Building, Space } = ReservationEnums.ResourceType
const { Parking, Locker } = FloorplanEditorEnums.POIs.POI

type PlaceOfKind = Partial<Pick<Resource, 'type' | 'subType' | 'sourceObject'>>

interface Props {
  place: PlaceOfKind | undefined
  size: number
  /** In place of the sign. */
  icon?: IconShape
}

/** A place's photo, or the sign of its kind. */
export const PlacePicture = ({ place, size, icon }: Props) => (
  <Thumbnail imageSrc={getPlacePhoto(place, 'image-small')} kind={signOf(place)} iconPath={icon} size={size} />
)

export function signOf({ type, subType }: Omit<PlaceOfKind, 'sourceObject'> = {}): StandIn {
  if (subType === Parking) return 'parking'
  if (subType === Locker) return 'locker'
  if (type === Building) return 'building'
  if (type === 'Floor') return 'floor'
  return type === Space ? 'desk' : 'room'
}
