/*
 * Draws the controls whose answers are records: people, a location, a service and its menu. Each
 * takes the picked record out of `input.model`, hands it to a picker and reports a new choice
 * through `onChange`. Service and menu are kept as lists of one record, the other two as the
 * record itself. The menu depends on the service through `form.serviceId`, so another service
 * changes what it offers.
 */
import { observer } from 'mobx-react-lite'
import { ancillaryApiService } from '~/data/workplace-services/ancillary-api-service'
import { ComboBox } from '~/kit/fields/combo-box'
import { type RowRange, type SuggestionRow, type TypedValue, textOfRow } from '~/kit/fields/suggestions'
import { useNamedRow } from '~/kit/fields/use-named-row'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { UserField } from '~/parts/users/user-field'
import { t } from '~/platform/texts/texts'
import { type ControlProps, promptOf } from './field-controls'
import { listIn, pickedRecordIn } from './form-field'

interface Choice extends SuggestionRow {
  id: string
}

export const UserControl = observer(function UserControl({ input, field, disabled, onChange }: ControlProps) {
  // The shape of `inputOptions` differs by type of field. `preparePicker` writes the key
  // `allowEmptyValue` in every case, so its presence marks the settings of a people picker.
  const settings = input.inputOptions && 'allowEmptyValue' in input.inputOptions ? input.inputOptions : undefined
  return (
    <UserField
      {...field}
      placeholder={promptOf(input) || undefined}
      allowEmptyValue={settings?.allowEmptyValue}
      allowCustomValues={settings?.allowCustomValues}
      disabled={disabled || settings?.disabled}
      value={pickedRecordIn(input.model?.value)}
      onChange={(value) => onChange({ value })}
    />
  )
})

export const LocationControl = observer(function LocationControl({ input, field, disabled, onChange }: ControlProps) {
  // `onLoad` below looks at this: the location that the picker loads becomes the answer only while
  // there is none, so a stored one isn't replaced.
  const location = pickedRecordIn(input.model?.value)
  return (
    <NetworkPickerInput
      {...field}
      placeholder={promptOf(input) || undefined}
      allowEmptyValue={input.options?.allowEmptyValue ?? true}
      isDisabled={disabled}
      network={location}
      onLoad={({ network }) => {
        // What people see there is their answer, also when they never touch it.
        if (!location && network) onChange({ value: network })
      }}
      onChange={({ network }) => onChange({ value: network })}
    />
  )
})

export const ServiceControl = observer(function ServiceControl({ input, field, disabled, onChange }: ControlProps) {
  // Only the first record of the list counts. `findService` goes along to look a service up by its
  // id.
  const service = useNamedRow<Choice>(pickedRecordIn(listIn(input.model?.value)[0]), findService)
  return (
    <ComboBox<Choice>
      {...field}
      placeholder={promptOf(input) || t('FORMS.LABELS.SELECT_SERVICE', 'Select service')}
      allowEmptyValue
      disabled={disabled}
      value={service}
      onChange={(chosen) => onChange({ value: asList(chosen) })}
      retrieveItemsAsync={(keywords, { start }) =>
        ancillaryApiService.getServices({ keywords, start, limit: pageSize, status: 'Active' })
      }
    />
  )
})

/**
 * An id that finds nothing gives undefined.
 */
const findService = (ids: string) => ancillaryApiService.getServices({ ids, limit: 1 }).map(({ items }) => items[0])

/** The menus of the service that is chosen in the same form. */
export const OvResourceMenu = observer(function OvResourceMenu({
  form,
  input,
  field,
  disabled,
  onChange,
}: ControlProps) {
  // Read while drawing, so that MobX draws the control anew when the service changes.
  const { serviceId } = form
  // Without a service no request is made: the list is empty, and `emptyText` says what to do
  // first.
  const findMenus = (keywords: string, { start }: RowRange) =>
    serviceId
      ? ancillaryApiService.getMenus({ keywords, start, limit: pageSize, serviceId })
      : Promise.resolve<Choice[]>([])
  return (
    <ComboBox<Choice>
      {...field}
      placeholder={promptOf(input) || t('FORMS.LABELS.SELECT_MENU', 'Select menu')}
      allowEmptyValue
      disabled={disabled}
      value={pickedRecordIn(listIn(input.model?.value)[0])}
      onChange={(chosen) => onChange({ value: asList(chosen) })}
      retrieveItemsAsync={findMenus}
      emptyText={serviceId ? undefined : t('FORMS.LABELS.CHOOSE_SERVICE_FIRST', 'Choose a service first.')}
    />
  )
})

const pageSize = 10
/**
 * Keeps just the name and the id of a row, in the list that `form.serviceId` reads. No choice
 * gives null, not an empty list.
 */
const asList = (chosen: Choice | TypedValue | null) => (chosen ? [{ name: textOfRow(chosen), id: chosen.id }] : null)
