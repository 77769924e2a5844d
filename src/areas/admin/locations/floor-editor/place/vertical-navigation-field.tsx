import { mapApiService } from '~/data/maps/map-api-service'
import { ComboBox } from '~/kit/fields/combo-box'
import { textOfRow } from '~/kit/fields/suggestions'
import { isEmpty } from '~/platform/guids'
import { t } from '~/platform/texts/texts'

interface Props {
  buildingId: string | undefined
  value: string | null | undefined
  onChange(name: string | null): void
}

/** Which lift or which stairs this is: those of the same name on other floors lead to it. */
export const VerticalNavigationField = ({ buildingId, value, onChange }: Props) => (
  <ComboBox
    label={t('MAPS.EDITOR.LEADS_ON', 'Leads to other floors as')}
    hint={t('MAPS.EDITOR.LEADS_ON_HINT', 'Give it the same name on every floor, such as LIFT A.')}
    placeholder={t('MAPS.EDITOR.LEADS_ON_PLACEHOLDER', 'Choose or type a name')}
    value={value ? { value } : null}
    allowEmptyValue
    allowCustomValues
    retrieveItemsAsync={async (typed) => {
      const building = buildingId ? await mapApiService.getBuilding(buildingId) : null
      const names = building?.verticalNavigationIds ?? []
      return names
        .filter((name) => !isEmpty(name.trim()) && name.toLowerCase().includes(typed.trim().toLowerCase()))
        .map((name) => ({ value: name.toUpperCase() }))
    }}
    onChange={(chosen) => onChange(chosen ? textOfRow(chosen).toUpperCase() : null)}
  />
)
