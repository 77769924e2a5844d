import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { MapTheme } from '~/data/maps/map-theme'
import { translateMapsPoi } from '~/data/maps/place-kinds'
import { poiStyleHelper } from '~/data/maps/poi-style-helper'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { countSeats } from '~/data/reservations/places/place-labels'
import { getPlacePhoto } from '~/data/reservations/places/place-photo'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { Thumbnail } from '~/kit/media/thumbnail'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { signOf } from '../place-picture'
import { getStatusColor, useMapTheme } from './use-map-theme'
import * as styles from './workspace-card.css'

interface Props {
  model: ReservableResource
  /** Where it is, for lists with places of several buildings. Its floor, unless given. */
  location?: string
  /** Its status, as a rule. */
  children?: ReactNode
}

/** One place in a search result. The band on its picture has the colour that the place has on plans. */
export const ReservationCardWorkspace = observer(function ReservationCardWorkspace({
  model,
  location = model.floorName,
  children,
}: Props) {
  const theme = useMapTheme()
  return (
    <div className={styles.card}>
      <span className={styles.picture}>
        <Thumbnail imageSrc={findPhoto(model, theme)} kind={signOf(model)} size={72} />
        <span aria-hidden className={styles.band} style={{ background: getStatusColor(model, theme) }} />
      </span>
      <span className={styles.words}>
        <b className={styles.name} dir="auto">
          {model.name}
        </b>
        <span className={styles.details}>
          {[nameKind(model), writeCapacity(model), location].filter(Boolean).join(' · ')}
        </span>
        {children}
      </span>
    </div>
  )
})

export const WorkspaceCardSkeleton = () => (
  <div className={styles.card}>
    <Skeleton width={72} height={72} borderRadius={12} />
    <span className={styles.words}>
      <b className={styles.name}>
        <SkeletonText width="50%" />
      </b>
      <span className={styles.details}>
        <SkeletonText width="80%" />
      </span>
      <span className={styles.status}>
        <SkeletonText width="30%" />
      </span>
    </span>
  </div>
)

/** The place's own picture, else the one that its look on the map names. */
export const findPhoto = (place: ReservableResource, theme: MapTheme): string | undefined =>
  place.thumbnail || getPlacePhoto(place, 'image-small') || findStyledPhoto(place, theme)

function findStyledPhoto(place: ReservableResource, theme: MapTheme): string | undefined {
  const contentId = poiStyleHelper.getFinalPoiStyleProperty(place, 'photo.contentid', theme)
  return typeof contentId === 'string' && contentId ? imagePreview(contentId, RAZEnums.ImageProfile.Low) : undefined
}

export const nameKind = ({ type, subType }: ReservableResource): string | undefined =>
  type === RAZEnums.NetworkType.Zone
    ? t('EMPLOYEEAPP.RESERVATIONS.RESOURCES.ZONE', 'Zone')
    : (translateMapsPoi(subType) ?? subType)

function writeCapacity({ capacity = 0, currentCapacity = capacity }: ReservableResource): string | undefined {
  return currentCapacity > 1 ? countSeats(currentCapacity) : undefined
}
