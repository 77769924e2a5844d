import type { ReactNode } from 'react'
import type { Resource } from '~/data/reservations/places/resource'
import { Skeleton } from '~/kit/feedback/skeleton'
import { soft, text } from '~/kit/styles/text.css'
import { ReservationResourcePhotos } from '~/parts/reservations/place/reservation-resource-photos'
import { photosOf } from '~/parts/reservations/place/resource-photos'
import * as styles from './place-view.css'

/** What a view is about: its photo, its name, and where it is. */
export function PlaceHead({ place, subtitle }: { place: Resource; subtitle: ReactNode }) {
  const photos = photosOf(place)
  return (
    <header className={styles.head}>
      {photos.length > 0 && <ReservationResourcePhotos photos={photos} isWide />}
      <h2 className={text.heading4} dir="auto">
        {place.name}
      </h2>
      <p className={soft}>{subtitle}</p>
    </header>
  )
}

export const PlaceSkeleton = () => (
  <div aria-busy className={styles.view}>
    <Skeleton height={144} borderRadius={20} />
    <Skeleton height={56} />
    <Skeleton height={72} />
  </div>
)
