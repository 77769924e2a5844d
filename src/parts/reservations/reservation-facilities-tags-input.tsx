import { CircleDashed } from 'lucide-react'
import { resourceClient } from '~/data/reservations/places/resource-client'
import type { Facility } from '~/data/reservations/places/resource'
import type { FieldTexts } from '~/kit/fields/field-frame'
import { textOfRow } from '~/kit/fields/suggestions'
import { TagInput } from '~/kit/fields/tag-input'
import { t } from '~/platform/texts/texts'

export interface ListedFacility extends Facility {
  /** Only some of several places have it. Taken out and added again, it is for all. */
  customTag?: boolean
  /** A tap on it shows this. */
  tooltip?: string
}

interface Props extends FieldTexts {
  model: readonly ListedFacility[]
  onChange: (value: ListedFacility[]) => void
}

/** What a place offers, such as a screen: what other places have is suggested, and people may type anything else. */
export const ReservationFacilitiesTagsInput = ({ model, onChange, ...texts }: Props) => (
  <TagInput
    label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.FACILITIES', 'With')}
    placeholder={t('EMPLOYEEAPP.RESERVATIONS.LABELS.ANY_FACILITIES', 'A screen, a whiteboard …')}
    {...texts}
    tags={model.map(toTag)}
    retrieveItemsAsync={findFacilities}
    allowCustomValues
    onChange={(tags) =>
      onChange(
        tags.map((tag) => {
          const name = textOfRow(tag)
          return model.find(({ type }) => type === tag.id) ?? { type: tag.id ?? name, name, metadata: [] }
        }),
      )
    }
  />
)

const toTag = ({ type, name, customTag = false, tooltip }: ListedFacility) => ({
  id: type,
  name,
  tooltip,
  ...(customTag && { icon: CircleDashed }),
})

const findFacilities = (keywords: string) =>
  resourceClient.getResourceFacilities({ maxResults: 10, keywords }).map(({ items }) => items.map(toTag))
