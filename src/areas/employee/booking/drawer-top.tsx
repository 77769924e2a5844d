import { useState, type ReactNode } from 'react'
import type { Resource } from '~/data/reservations/resource'
import { Pressable } from '~/kit/buttons/pressable'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { Lightbox, type LightboxImage } from '~/kit/media/lightbox'
import { ModalHeader } from '~/kit/overlays/dialog-parts'
import { mediaQueries } from '~/kit/styles/tokens'
import { PlacePicture } from '~/parts/reservations/place-picture'
import { t } from '~/platform/texts/texts'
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
      {isWide && photo}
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

function ReservationResourcePhotos({ photos, isWide }: { photos: readonly LightboxImage[]; isWide: boolean }) {
  const [shown, setShown] = useState(0)
  const [isOpen, setIsOpen] = useState(false)
  const [cover] = photos
  return (
    <>
      <Pressable
        className={isWide ? styles.widePhoto : styles.smallPhoto}
        aria-label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.PHOTOS', 'Photos: {{number}}', { number: photos.length })}
        onClick={() => {
          setShown(0)
          setIsOpen(true)
        }}
      >
        <img className={styles.picture} src={isWide ? cover?.url : cover?.previewUrl} alt="" draggable={false} />
        {photos.length > 1 && <span className={styles.count}>{photos.length}</span>}
      </Pressable>
      <Lightbox
        images={photos}
        index={shown}
        onIndexChange={setShown}
        isOpen={isOpen}
        onClose={() => setIsOpen(false)}
      />
    </>
  )
}
