import { observer } from 'mobx-react-lite'
import { Chip } from '~/kit/fields/chip'
import { scrollSideways, stack } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import type { BookingForm } from './booking-form'

/** Other times at which the same places are free. */
export const TimeSuggestions = observer(function TimeSuggestions({ booking }: { booking: BookingForm }) {
  const { timeSuggestionOptions } = booking.form
  if (timeSuggestionOptions.length === 0) return null
  return (
    <div className={stack}>
      <p className={soft}>{t('EMPLOYEEAPP.RESERVATIONS.LABELS.OTHER_TIMES', 'Also free')}</p>
      <div className={scrollSideways}>
        {timeSuggestionOptions.map((suggestion) => (
          <Chip key={suggestion.label} onClick={() => booking.onClickTimeSuggestion(suggestion)}>
            {suggestion.label}
          </Chip>
        ))}
      </div>
    </div>
  )
})

/** Free places, where none is chosen or the chosen one is taken. */
export const PlaceSuggestions = observer(function PlaceSuggestions({ booking }: { booking: BookingForm }) {
  const { resourceSuggestions, places } = booking.form
  if (resourceSuggestions.length === 0) return null
  return (
    <div className={stack}>
      <p className={soft}>
        {places.length > 0
          ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHOOSE_DIFFERENT_RESOURCE', 'Free in the same building')
          : t('EMPLOYEEAPP.RESERVATIONS.LABELS.SUGGESTIONS', 'Free for you')}
      </p>
      <div className={scrollSideways}>
        {resourceSuggestions.map((place) => (
          <Chip key={place.id} onClick={() => booking.onClickResourceSuggestion(place)}>
            {place.name}
          </Chip>
        ))}
      </div>
    </div>
  )
})
