import type { Resource } from '~/data/reservations/resource'
import { Button } from '~/kit/buttons/button'
import { LocationFilter } from '~/kit/lists/bar/location-filter'
import { ReservationPlaceField } from '~/parts/reservations/place-field'
import { t } from '~/platform/texts/texts'
import { placePanel } from './analytics-dashboard.css'

interface Props {
  /** The kinds of places on offer, as a "types" filter has them. */
  types: string
  place: { id: string; name?: string } | undefined
  onChange: (place: Resource | null) => void
}

/** Limits figures to one place. */
export const PlaceFilter = (properties: Props) => {
  const { place } = properties
  return (
    <LocationFilter
      name={place ? (place.name ?? '…') : t('ANALYTICS.PLACE.ALL', 'All places')}
      isOn={Boolean(place)}
      picker={choosingWith(properties)}
    />
  )
}

const choosingWith = (properties: Props) => (close: () => void) => <PlaceChoice {...properties} close={close} />

function PlaceChoice({ types, place, onChange, close }: Props & { close: () => void }) {
  const choose = (chosen: Resource | null) => {
    close()
    onChange(chosen)
  }
  return (
    <div className={placePanel}>
      <ReservationPlaceField
        label={t('ANALYTICS.PLACE.LABEL', 'Only this place')}
        placeholder={t('ANALYTICS.PLACE.PLACEHOLDER', 'Name of a place')}
        types={types}
        value={place}
        onChange={choose}
      />
      {place && (
        <Button category="secondary" onClick={() => choose(null)}>
          {t('ANALYTICS.PLACE.ALL', 'All places')}
        </Button>
      )}
    </div>
  )
}
