import { observer } from 'mobx-react-lite'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Chip } from '~/kit/fields/chip'
import { handBackFocus } from '~/kit/layout/hand-back-focus'
import { soft } from '~/kit/styles/text.css'
import { radii } from '~/kit/styles/tokens'
import { t } from '~/platform/texts/texts'
import * as styles from './booking-drawer.css'
import type { BookingForm } from '~/parts/reservations/form/booking-form'

/** Other times at which the same places are free. */
export const TimeSuggestions = observer(function TimeSuggestions({ booking }: { booking: BookingForm }) {
  const { timeSuggestionOptions } = booking.form
  if (timeSuggestionOptions.length === 0) return null
  return (
    <div ref={handBackFocus} className={styles.suggestions}>
      <span className={soft}>{t('EMPLOYEEAPP.RESERVATIONS.LABELS.OTHER_TIMES', 'Also free:')}</span>
      {timeSuggestionOptions.map((suggestion) => (
        <Chip key={suggestion.label} onClick={() => booking.onClickTimeSuggestion(suggestion)}>
          {suggestion.label}
        </Chip>
      ))}
    </div>
  )
})

/** Free places, where none is chosen or the chosen one is taken. */
export const PlaceSuggestions = observer(function PlaceSuggestions({ booking }: { booking: BookingForm }) {
  const { resourceSuggestions, places, arePlacesOnTheirWay } = booking.form
  if (resourceSuggestions.length === 0) {
    // The time stands below them, and stays where it is when they arrive.
    return places.length === 0 && arePlacesOnTheirWay ? <Skeleton height={32} borderRadius={radii.full} /> : null
  }
  return (
    <div ref={handBackFocus} className={styles.suggestions}>
      <span className={soft}>
        {places.length > 0
          ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHOOSE_DIFFERENT_RESOURCE', 'Free in the same building:')
          : t('EMPLOYEEAPP.RESERVATIONS.LABELS.SUGGESTIONS', 'Free for you:')}
      </span>
      {resourceSuggestions.map((place) => (
        <Chip key={place.id} onClick={() => booking.onClickResourceSuggestion(place)}>
          {place.name}
        </Chip>
      ))}
    </div>
  )
})
