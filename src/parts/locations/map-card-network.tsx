import type { ReactNode } from 'react'
import type { Building } from '~/data/maps/building'
import { Thumbnail, type StandIn } from '~/kit/media/thumbnail'
import { RecordCard } from '~/parts/records/record-card'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import { locationIcon } from './location-icon'
import * as styles from './map-card-network.css'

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
  /** "small" for the column of a table. */
  size?: 'small' | 'large'
  note?: ReactNode
}

/** A location by its photo, or a floor by its plan: <MapCardNetwork model={floor} note="12 places" /> */
export function MapCardNetwork({ model, size = 'large', note }: Props) {
  const { name, type } = model
  const picture = { imageSrc: findPicture(model), kind: signs[type ?? ''] }
  const icon = picture.kind ? undefined : locationIcon(type)
  if (size === 'large')
    return <RecordCard {...picture} kind={picture.kind ?? 'building'} icon={icon} {...{ name, note }} />
  return (
    <span className={styles.row}>
      <Thumbnail {...picture} iconPath={icon} size={48} />
      <span className={styles.words}>
        <bdi className={styles.name}>{name}</bdi>
        {note && <span className={styles.note}>{note}</span>}
      </span>
    </span>
  )
}

const findPicture = ({ building, floorPlanThumbnailUrl }: PicturedPlace) =>
  imagePreview(building?._photoContentId, RAZEnums.ImageProfile.Medium, building?.updatedAt) || floorPlanThumbnailUrl

const { Building: aBuilding, Floor } = RAZEnums.NetworkType
const signs: Readonly<Record<string, StandIn>> = { [aBuilding]: 'building', [Floor]: 'floor' }
