import { observer } from 'mobx-react-lite'
import { type ComponentType, lazy } from 'react'
import type { FieldTexts } from '~/kit/fields/field-frame'
import { Input } from '~/kit/fields/input'
import { NumberField } from '~/kit/fields/number-field'
import { TextArea } from '~/kit/fields/text-area'
import { addPlusCharacterToPhoneNumber } from '~/platform/texts/typed-texts'
import { CheckboxesControl, DropdownControl, MultiselectControl, RadioControl, ToggleControl } from './choice-controls'
import { type FieldAnswer, type FieldType, type FormField, partsIn, textIn } from './form-field'
import type { FormStore } from './form-store'

export interface ControlProps {
  id: string
  form: FormStore
  input: FormField
  texts: FieldTexts
  disabled: boolean
  onChange: (answer: Omit<FieldAnswer, 'id'>) => void
}

const TextControl = observer(function TextControl({ id, input, texts, disabled, onChange }: ControlProps) {
  const isEmail = input.type === 'Email'
  return (
    <Input
      {...texts}
      id={id}
      type={isEmail ? 'email' : 'text'}
      placeholder={promptOf(input)}
      readOnly={disabled}
      value={textIn(input.model?.value)}
      onChange={({ target }) => onChange({ value: target.value })}
    />
  )
})

const TextAreaControl = observer(function TextAreaControl({ id, input, texts, disabled, onChange }: ControlProps) {
  return (
    <TextArea
      {...texts}
      id={id}
      placeholder={promptOf(input)}
      readOnly={disabled}
      value={textIn(input.model?.value)}
      onChange={({ target }) => onChange({ value: target.value })}
    />
  )
})

const NumberControl = observer(function NumberControl({ id, input, texts, disabled, onChange }: ControlProps) {
  const text = textIn(input.model?.value)
  return (
    <NumberField
      {...texts}
      id={id}
      placeholder={promptOf(input)}
      readOnly={disabled}
      value={text === '' || Number.isNaN(Number(text)) ? null : Number(text)}
      onChange={(value) => onChange({ value })}
    />
  )
})

const PhoneField = lazy(async () => ({ default: (await import('~/kit/fields/phone-field')).PhoneField }))
const PhoneControl = observer(function PhoneControl({ id, input, texts, disabled, onChange }: ControlProps) {
  return (
    <PhoneField
      {...texts}
      id={id}
      placeholder={promptOf(input) || undefined}
      disabled={disabled}
      value={String(addPlusCharacterToPhoneNumber(textIn(input.model?.value)))}
      onChange={(value) => onChange({ value })}
    />
  )
})

const AddressField = lazy(async () => ({ default: (await import('~/kit/fields/address-field')).AddressField }))
const AddressControl = observer(function AddressControl({ id, input, texts, disabled, onChange }: ControlProps) {
  return (
    <AddressField
      {...texts}
      id={id}
      disabled={disabled}
      value={partsIn(input.model?.value)}
      onChange={(value) => onChange({ value })}
    />
  )
})

const dateControls = () => import('./date-controls')
const recordControls = () => import('./record-controls')
const deviceFields = () => import('./device-fields')
const uploadControls = () => import('./upload-controls')

/** How each kind of question is asked. Kinds that belong to an area join when it is built. */
export const fieldControls: Partial<Record<FieldType, ComponentType<ControlProps>>> = {
  TextBox: TextControl,
  Email: TextControl,
  TextArea: TextAreaControl,
  Number: NumberControl,
  PhoneNumber: PhoneControl,
  Address: AddressControl,
  Checkboxes: CheckboxesControl,
  RadioButtons: RadioControl,
  Dropdown: DropdownControl,
  Multiselect: MultiselectControl,
  ToggleButton: ToggleControl,
  DateRange: lazy(async () => ({ default: (await dateControls()).DateRangeControl })),
  PresetDateRange: lazy(async () => ({ default: (await dateControls()).PresetDateRangeControl })),
  TimeZone: lazy(async () => ({ default: (await dateControls()).TimeZoneControl })),
  FileUpload: lazy(async () => ({ default: (await uploadControls()).FileUploadControl })),
  Photo: lazy(async () => ({ default: (await uploadControls()).PhotoControl })),
  UserDropdown: lazy(async () => ({ default: (await recordControls()).UserControl })),
  LocationDropdown: lazy(async () => ({ default: (await recordControls()).LocationControl })),
  ResourceService: lazy(async () => ({ default: (await recordControls()).ServiceControl })),
  ResourceMenu: lazy(async () => ({ default: (await recordControls()).OvResourceMenu })),
  DeviceTags: lazy(async () => ({ default: (await deviceFields()).OvDeviceTags })),
  DeviceGroup: lazy(async () => ({ default: (await deviceFields()).OvDeviceGroup })),
  DeviceType: lazy(async () => ({ default: (await deviceFields()).OvDeviceType })),
}

/** An empty text keeps the field's own prompt away. */
export const promptOf = ({ options, placeholder }: FormField): string => options?.placeholder ?? placeholder ?? ''
