import type { ReservableResourceSuggestion } from '~/data/reservations/availability/reservable-resource'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { scrollSideways } from '~/kit/styles/arranging.css'
import { radii } from '~/kit/styles/tokens'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import * as styles from './suggested-places.css'

interface Props<Place> {
  /** Undefined while they are on their way: what stands below stays where it is when they arrive. */
  places: readonly Place[] | undefined
  /** When somebody wants a place. Only other times are written out. */
  wantedAt?: Date
  /** Whose clocks tell when they are free; the device's, unless given. */
  timeZone?: string | null
  onChoose: (place: Place) => void
}

/** Places that are free next, each with the time from which on. */
export function SuggestedPlaces<Place extends ReservableResourceSuggestion>({
  places,
  wantedAt,
  timeZone,
  onChoose,
}: Props<Place>) {
  if (!places) {
    return (
      <div className={scrollSideways}>
        <Skeleton width="100%" height={44} borderRadius={radii.full} />
      </div>
    )
  }
  if (places.length === 0) return null
  const title = t('EMPLOYEEAPP.PLACES.LABELS.FREE_NEXT', 'Free next')
  const writeTime = ({ startAt }: Place) =>
    startAt && Date.parse(startAt) !== wantedAt?.getTime() && datetime(startAt, undefined, timeZone ?? undefined)
  return (
    <section aria-label={title} className={scrollSideways}>
      <span className={styles.title}>{title}</span>
      {places.map((place) => (
        <Button key={place.id} category="blind" size="small" onClick={() => onChoose(place)}>
          {[place.name, writeTime(place)].filter(Boolean).join(' · ')}
        </Button>
      ))}
    </section>
  )
}
