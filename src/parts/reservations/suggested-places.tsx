import type { ReservableResourceSuggestion } from '~/data/reservations/reservable-resource'
import { Button } from '~/kit/buttons/button'
import { scrollSideways, stack } from '~/kit/styles/arranging.css'
import { text } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'

interface Props<Place> {
  places: readonly Place[]
  /** Whose clocks tell when they are free; the device's, unless given. */
  timeZone?: string | null
  onChoose: (place: Place) => void
}

/** Places that are free next, each with the time from which on. */
export function SuggestedPlaces<Place extends ReservableResourceSuggestion>({
  places,
  timeZone,
  onChoose,
}: Props<Place>) {
  if (places.length === 0) return null
  return (
    <section className={stack}>
      <h2 className={text.heading6}>{t('EMPLOYEEAPP.PLACES.LABELS.FREE_NEXT', 'Free next')}</h2>
      <div className={scrollSideways}>
        {places.map((place) => (
          <Button key={place.id} category="blind" size="small" onClick={() => onChoose(place)}>
            {[place.name, place.startAt && datetime(place.startAt, 't', timeZone ?? undefined)]
              .filter(Boolean)
              .join(' · ')}
          </Button>
        ))}
      </div>
    </section>
  )
}
