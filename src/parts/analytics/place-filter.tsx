/*
 * Lets people narrow figures to one building, floor or workspace, or go back to all places. The
 * filter's button shows the current place, and its panel holds a search field for one kind at a
 * time. The choice isn't kept here: it goes to the owner through `onChange` and comes back as
 * `place`.
 */
import { useState } from 'react'
import type { Resource } from '~/data/reservations/places/resource'
import { getResourceTypeFilters } from '~/data/reservations/places/resource-types'
import { Button } from '~/kit/buttons/button'
import { Choice, ChoiceGroup } from '~/kit/fields/choice-group'
import { LocationFilter } from '~/kit/lists/bar/location-filter'
import { ReservationPlaceField } from '~/parts/reservations/place-field'
import { t } from '~/platform/texts/texts'
import { filterPanel } from './analytics-dashboard.css'

/** A workspace is a room or a desk. */
export type FilteredPlace = 'building' | 'floor' | 'workspace'

interface Props {
  kinds: readonly FilteredPlace[]
  /**
   * Undefined means all places. An id without a name is a place whose record isn't known yet, and
   * the button shows "…" for it.
   */
  place: { id: string; name?: string } | undefined
  /**
   * Gets null when people go back to all places.
   */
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

/**
 * Takes the properties first and `close` later, when the filter draws its panel, so the panel can
 * close itself.
 */
const choosingWith = (properties: Props) => (close: () => void) => <PlaceChoice {...properties} close={close} />

function PlaceChoice({ kinds, place, onChange, close }: Props & { close: () => void }) {
  // Starts with the first kind on offer, or with "building" if the list is empty.
  const [kind, setKind] = useState(kinds[0] ?? 'building')
  // Serves both the search field and the button for all places, which passes null.
  const choose = (chosen: Resource | null) => {
    close()
    onChange(chosen)
  }
  // `types` limits the search to the chosen kind. The field below has the kind as its key, so it
  // starts afresh when the kind changes, without what was typed for the other.
  const { label, types } = describeKinds()[kind]
  return (
    <div className={filterPanel}>
      {kinds.length > 1 && (
        <ChoiceGroup
          aria-label={t('ANALYTICS.PLACE.KIND', 'Kind of place')}
          orientation="horizontal"
          size="small"
          value={kind}
          onValueChange={(id) => setKind(kinds.find((one) => one === id) ?? kind)}
        >
          {kinds.map((one) => (
            <Choice key={one} id={one}>
              {describeKinds()[one].label}
            </Choice>
          ))}
        </ChoiceGroup>
      )}
      <ReservationPlaceField
        key={kind}
        aria-label={label}
        placeholder={t('ANALYTICS.PLACE.PLACEHOLDER', 'Search by name')}
        types={types}
        value={null}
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

/**
 * A function, so the labels are looked up at each drawing. The record type demands an entry for
 * each kind that is added to `FilteredPlace`.
 */
const describeKinds = (): Record<FilteredPlace, { label: string; types: string }> => ({
  building: { label: t('ANALYTICS.PLACE.BUILDING', 'Building'), types: 'building' },
  floor: { label: t('ANALYTICS.PLACE.FLOOR', 'Floor'), types: 'floor' },
  workspace: { label: t('ANALYTICS.PLACE.WORKSPACE', 'Room or desk'), types: getResourceTypeFilters() },
})
