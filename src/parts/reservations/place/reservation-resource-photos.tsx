import { useState } from 'react'
import { Pressable } from '~/kit/buttons/pressable'
import { Lightbox, type LightboxImage } from '~/kit/media/lightbox'
import { t } from '~/platform/texts/texts'
import * as styles from './reservation-resource-photos.css'

interface Props {
  photos: readonly LightboxImage[]
  /** Over the whole width, in place of a small square. */
  isWide: boolean
}

/** The first photo of a place. A tap on it opens all. */
export function ReservationResourcePhotos({ photos, isWide }: Props) {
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
