import type { Resource } from '~/data/reservations/places/resource'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { getResourceTypeFilters } from '~/data/reservations/places/resource-types'
import { ComboBox, type ComboBoxProps } from '~/kit/fields/combo-box'
import type { FieldTexts } from '~/kit/fields/field-frame'
import { hint, words } from '~/kit/fields/list-entry.css'
import { MatchedText } from '~/kit/fields/suggestion-list'
import type { RowRange, SuggestionRow } from '~/kit/fields/suggestions'
import { useNamedRow } from '~/kit/fields/use-named-row'
import { cutOff } from '~/kit/styles/text.css'
import { criteriaHelper } from '~/platform/requests/criteria'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

interface Props
  extends FieldTexts, Pick<ComboBoxProps<SuggestionRow>, 'disabled' | 'autoFocus' | 'id' | 'placeholder'> {
  /** An `id` is enough: the field finds the name. */
  value: { id: string; name?: string; floorName?: string } | null | undefined
  onChange: (place: Resource | null) => void
  /** The location in which, or below which, it lies. */
  networkId?: string
  /** As a "types" filter has them: "room,space". Rooms and desks, unless given. */
  types?: string
  'aria-label'?: string
}

/** One of the places that the signed-in person looks after. It can be cleared. */
export function ReservationPlaceField({ value, onChange, networkId, types, ...field }: Props) {
  const place = useNamedRow<PlaceRow>(value ? { ...value, name: value.name ?? '' } : null, findPlace)
  return (
    <ComboBox<PlaceRow>
      {...field}
      placeholder={field.placeholder ?? t('RESERVATIONS.PLACE_FIELD.PLACEHOLDER', 'Name of a room or desk')}
      allowEmptyValue
      value={place}
      onChange={(chosen) => onChange(chosen && 'place' in chosen && chosen.place ? chosen.place : null)}
      retrieveItemsAsync={(keywords, range) => findPlaces(keywords, range, { networkId, types })}
      renderItem={({ name, floorName, networkName }, typed) => (
        <span className={words}>
          <bdi className={cutOff}>
            <MatchedText text={name} typed={typed} />
          </bdi>
          <bdi className={`${hint} ${cutOff}`}>{listFacts([floorName, networkName])}</bdi>
        </span>
      )}
    />
  )
}

interface PlaceRow extends SuggestionRow {
  name: string
  floorName?: string
  networkName?: string
  place?: Resource
}

const toRow = (place: Resource): PlaceRow => {
  const { id, name, floorName, networkName } = place
  return { id, name, floorName, networkName, place }
}

const findPlace = (id: string) => resourceClient.getResource(id).map((place) => (place ? toRow(place) : undefined))

const findPlaces = (
  keywords: string,
  { start, limit }: RowRange,
  { networkId, types = getResourceTypeFilters() }: Pick<Props, 'networkId' | 'types'>,
) =>
  resourceClient
    .getResources(
      criteriaHelper.createCriteria({
        start,
        limit,
        keywords,
        sortBy: 'name',
        filters: { ...(networkId && { networkid: networkId, includesubnetworks: true }), types },
      }),
      true,
    )
    .map(({ items, size }) => ({ items: items.map(toRow), size }))
