import { useEffect, useEffectEvent, useMemo } from 'react'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { ComboBox } from '~/kit/fields/combo-box'
import type { FieldTexts } from '~/kit/fields/field-frame'
import { MatchedText } from '~/kit/fields/suggestion-list'
import type { SuggestionRow, TypedValue } from '~/kit/fields/suggestions'
import { Thumbnail } from '~/kit/media/thumbnail'
import { grow, row } from '~/kit/styles/arranging.css'
import { cutOff, soft } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import { type BuildingEntry, type BuildingSource, createBuildingList, mapBuilding } from './building-list'

interface BuildingOptions extends BuildingSource {
  placeholder?: string
  /** false: what people type counts as chosen when they go on, as far as `allowCustomValues` says. */
  addFromAutocompleteOnly?: boolean
  allowCustomValues?: boolean
}

/** A building; its `id` is enough. */
export type ChosenBuilding = BuildingEntry | (SuggestionRow & { id: string }) | TypedValue

interface Props extends Pick<FieldTexts, 'label' | 'labelRequired' | 'error' | 'helper'> {
  model: ChosenBuilding | null
  onChange: (building: ChosenBuilding | null) => void
  /** Gets the whole record of a building of which `model` has only the id. */
  onLoad?: (building: BuildingEntry) => void
  options?: BuildingOptions
  'aria-label'?: string
}

/** One of the buildings in which the signed-in person can book, below the names of regions and campuses. */
export function ReservationBuildingTypeahead({ model, onChange, onLoad, options = {}, ...field }: Props) {
  const { types, getReservableBuildings, isConcierge, addFromAutocompleteOnly = true, allowCustomValues } = options
  const findBuildings = useMemo(
    () => createBuildingList({ types, getReservableBuildings, isConcierge }),
    [types, getReservableBuildings, isConcierge],
  )
  const prompt = options.placeholder ?? t('EMPLOYEEAPP.RESERVATIONS.LABELS.ADD_RESOURCE', 'Choose a building')

  const isWhole = model !== null && Boolean(model.name) && 'sourceObject' in model
  const id = model?.id
  const load = useEffectEvent((building: BuildingEntry) => onLoad?.(building))
  const lacksDetails = useEffectEvent(() => !isWhole)
  useEffect(() => {
    if (!id || !lacksDetails()) return undefined
    const reading = resourceClient.getResource(id)
    reading.then(
      (resource) => resource && load(mapBuilding(resource)),
      // It stays chosen, also when nobody can say its name now.
      () => {},
    )
    return reading.cancel
  }, [id])

  return (
    <ComboBox<SuggestionRow>
      {...field}
      value={model}
      onChange={(chosen) => onChange(chosen && asChosen(chosen))}
      retrieveItemsAsync={findBuildings}
      renderItem={(building, typed) => <BuildingRow building={building} typed={typed} />}
      placeholder={prompt}
      mobileLabel={prompt}
      allowEmptyValue
      allowCustomValues={allowCustomValues && !addFromAutocompleteOnly}
    />
  )
}

const asChosen = (row: SuggestionRow): ChosenBuilding => (row.id ? { ...row, id: row.id } : { value: row.value ?? '' })

export function BuildingRow({ building, typed }: { building: SuggestionRow; typed: string }) {
  const count = 'reservableResourceCount' in building ? Number(building.reservableResourceCount) : 0
  return (
    <span className={`${row} ${grow}`}>
      <Thumbnail kind="building" size={32} />
      <span className={`${grow} ${cutOff}`}>
        <MatchedText text={building.name ?? ''} typed={typed} />
      </span>
      {count > 0 && (
        <span className={soft}>
          {t('EMPLOYEEAPP.RESERVATIONS.LABELS.PLACES_COUNT', '{{number}} to book', { number: count })}
        </span>
      )}
    </span>
  )
}
