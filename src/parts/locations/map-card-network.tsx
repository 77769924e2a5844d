import type { ReactNode } from 'react'
import type { Building } from '~/data/maps/building'
import { type StandIn, Thumbnail } from '~/kit/media/thumbnail'
import { RecordCard } from '~/parts/records/record-card'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import { locationIcon } from './location-icon'

/** A location or a floor. */
export interface PicturedPlace {
  name: string
  type?: string
  /** Has the photo of a building. */
  building?: Pick<Building, '_photoContentId' | 'updatedAt'>
  floorPlanThumbnailUrl?: string
}

interface Props {
  model: PicturedPlace
  /** Its colour, for when there is no picture. */
  tint?: string
  note?: ReactNode
}

/** A location by its photo, or a floor by its plan: <MapCardNetwork model={floor} note="12 places" /> */
export function MapCardNetwork({ model, tint, note }: Props) {
  const { kind = 'building', ...picture } = findPicture(model)
  return <RecordCard {...picture} kind={kind} tint={tint} name={model.name} note={note} />
}

/** The same for a row. */
export function PlaceThumbnail({ model, tint }: Omit<Props, 'note'>) {
  const { icon, ...picture } = findPicture(model)
  return <Thumbnail {...picture} iconPath={icon} iconColor={tint} size={48} />
}

function findPicture({ type = '', building, floorPlanThumbnailUrl }: PicturedPlace) {
  const photo = imagePreview(building?._photoContentId, RAZEnums.ImageProfile.Medium, building?.updatedAt)
  const kind = signs[type]
  return { imageSrc: photo || floorPlanThumbnailUrl, kind, icon: kind ? undefined : locationIcon(type) }
}

const { Building: aBuilding, Floor } = RAZEnums.NetworkType
const signs: Readonly<Record<string, StandIn>> = { [aBuilding]: 'building', [Floor]: 'floor' }
