import type { ReactNode } from 'react'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import type { PersonThere } from '~/data/reservations/people/people-there'
import type { PlaceCard } from '~/data/reservations/places/place-cards'
import type { Resource } from '~/data/reservations/places/resource'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { AvatarStack } from '~/kit/media/avatar-stack'
import { PictureFrame } from '~/kit/media/picture-frame'
import { grow } from '~/kit/styles/arranging.css'
import { cardPicture, cardWords, pictureCard } from '~/kit/styles/picture-card.css'
import { snugCard } from '~/kit/styles/surfaces.css'
import { text } from '~/kit/styles/text.css'
import {
  ReservationCardWorkspace,
  WorkspaceCardSkeleton,
} from '~/parts/reservations/workspace-card/reservation-card-workspace'
import { ReservationCardWorkspaceStatus } from '~/parts/reservations/workspace-card/reservation-card-workspace-status'
import { t } from '~/platform/texts/texts'
import * as styles from './place-cards.css'

/** What grids lay out beside each other. */
export const cardWidth = 300

interface BuildingProps {
  building: Pick<Resource, 'name' | 'reservableResourceCount'> & PlaceCard
  /** How it stands, where that matters. */
  children?: ReactNode
}

/** A building with its picture: beside its name on a phone, above it on a desk. */
export function BuildingCard({ building, children }: BuildingProps) {
  const { name, location, thumbnail, reservableResourceCount: count = 0 } = building
  const places = count > 0 && t('EMPLOYEEAPP.RESERVATIONS.LABELS.PLACES_COUNT', '{{number}} to book', { number: count })
  return (
    <article className={pictureCard}>
      <PictureFrame imageSrc={thumbnail} kind="building" className={cardPicture} />
      <div className={cardWords}>
        <h2 className={text.heading5} dir="auto">
          {name}
        </h2>
        <p className={styles.details}>{[location, places].filter(Boolean).join(' · ')}</p>
        {children}
      </div>
    </article>
  )
}

export const BuildingCardSkeleton = () => (
  <div className={pictureCard}>
    <Skeleton className={cardPicture} borderRadius={20} />
    <div className={cardWords}>
      <span className={text.heading5}>
        <SkeletonText width="60%" />
      </span>
      <span className={styles.details}>
        <SkeletonText width="80%" />
      </span>
    </div>
  </div>
)

interface WorkspaceProps {
  /** With its `location`, in lists from several buildings, the card says in which one it is. */
  place: ReservableResource & Partial<PlaceCard>
  /** Who is there at that time. */
  people?: readonly PersonThere[]
}

/** A room or a desk, with how it stands at the time that somebody asked about. */
export const WorkspaceCard = ({ place, people = [] }: WorkspaceProps) => (
  <article className={`${snugCard} ${styles.workspace}`}>
    <ReservationCardWorkspace model={place} location={place.location}>
      <ReservationCardWorkspaceStatus model={place} showReason />
    </ReservationCardWorkspace>
    {people.length > 0 && (
      <AvatarStack
        size={28}
        maxAvatars={3}
        items={people.map(({ id, name, thumbnail }) => ({ id: id ?? name, text: name, url: thumbnail }))}
      />
    )}
  </article>
)

export const PlaceCardSkeleton = () => (
  <div className={`${snugCard} ${styles.workspace}`}>
    <div className={grow}>
      <WorkspaceCardSkeleton />
    </div>
  </div>
)
