import type { ReactNode } from 'react'
import type { Resource } from '~/data/reservations/places/resource'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import type { LightboxImage } from '~/kit/media/lightbox'
import { ModalHeader } from '~/kit/overlays/dialog-parts'
import { mediaQueries } from '~/kit/styles/tokens'
import { ReservationResourcePhotos } from '~/parts/reservations/place/reservation-resource-photos'
import { PlacePicture } from '~/parts/reservations/place-picture'
import * as styles from './drawer-top.css'

interface Props {
  /** Whose sign stands there without a photo. */
  place: Partial<Pick<Resource, 'type' | 'subType' | 'sourceObject'>> | undefined
  /** The first one shows; a tap on it opens all. */
  photos: readonly LightboxImage[]
  title: ReactNode
  subtitle?: ReactNode
  showCloseButton?: boolean
}

/** What a drawer is about: its photo, over the whole width on a desk and beside the title on a phone, and its name. */
export function DrawerTop({ place, photos, title, subtitle, showCloseButton }: Props) {
  const isWide = useMediaQuery(mediaQueries.tabletPortrait)
  const photo = photos.length > 0 && <ReservationResourcePhotos photos={photos} isWide={isWide} />
  return (
    <>
      {isWide && photo && <div className={styles.widePhoto}>{photo}</div>}
      <ModalHeader
        picture={(!isWide && photo) || (!photo && <PlacePicture place={place} size={64} />)}
        subtitle={subtitle}
        showCloseButton={showCloseButton}
      >
        <span dir="auto">{title}</span>
      </ModalHeader>
    </>
  )
}
