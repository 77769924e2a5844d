import { observer } from 'mobx-react-lite'
import type { ComponentType } from 'react'
import type { FieldTexts } from '~/kit/fields/field-frame'
import { Input } from '~/kit/fields/input'
import { NumberField } from '~/kit/fields/number-field'
import { TextArea } from '~/kit/fields/text-area'
import { lazyPart } from '~/kit/overlays/lazy-part'
import { addPlusCharacterToPhoneNumber, phoneNumbers } from '~/platform/texts/typed-texts'
import { CheckboxesControl, DropdownControl, MultiselectControl, RadioControl, ToggleControl } from './choice-controls'
import { type FieldAnswer, type FieldType, type FormField, partsIn, textIn } from './form-field'
import type { FormStore } from './form-store'

export interface ControlProps {
  form: FormStore
  input: FormField
  /** For the kit's field: its id, and the texts around it. */
  field: FieldTexts & { id: string }
  disabled: boolean
  onChange: (answer: Omit<FieldAnswer, 'id'>) => void
}

const TextControl = observer(function TextControl({ input, field, disabled, onChange }: ControlProps) {
  const isEmail = input.type === 'Email'
  return (
    <Input
      {...field}
      type={isEmail ? 'email' : 'text'}
      placeholder={promptOf(input)}
      readOnly={disabled}
      value={textIn(input.model?.value)}
      onChange={({ target }) => onChange({ value: target.value })}
    />
  )
})

const TextAreaControl = observer(function TextAreaControl({ input, field, disabled, onChange }: ControlProps) {
  return (
    <TextArea
      {...field}
      placeholder={promptOf(input)}
      readOnly={disabled}
      value={textIn(input.model?.value)}
      onChange={({ target }) => onChange({ value: target.value })}
    />
  )
})

const NumberControl = observer(function NumberControl({ input, field, disabled, onChange }: ControlProps) {
  const text = textIn(input.model?.value)
  return (
    <NumberField
      {...field}
      placeholder={promptOf(input)}
      readOnly={disabled}
      value={text === '' || Number.isNaN(Number(text)) ? null : Number(text)}
      onChange={(value) => onChange({ value })}
    />
  )
})

const SecretField = lazyPart(async () => ({ default: (await import('./secret-field')).SecretField }))
const SecretControl = observer(function SecretControl({ input, field, disabled, onChange }: ControlProps) {
  return (
    <SecretField
      {...field}
      placeholder={promptOf(input)}
      disabled={disabled}
      isSaved={input.options?.isSaved}
      value={textIn(input.model?.value)}
      onChange={(value) => onChange({ value })}
    />
  )
})

const PhoneField = lazyPart(async () => {
  // The form asks it whether a number exists.
  await phoneNumbers.load().catch(() => {})
  return { default: (await import('~/kit/fields/phone-field')).PhoneField }
})
const PhoneControl = observer(function PhoneControl({ input, field, disabled, onChange }: ControlProps) {
  return (
    <PhoneField
      {...field}
      placeholder={promptOf(input) || undefined}
      disabled={disabled}
      value={String(addPlusCharacterToPhoneNumber(textIn(input.model?.value)))}
      onChange={(value) => onChange({ value })}
    />
  )
})

const AddressField = lazyPart(async () => ({ default: (await import('~/kit/fields/address-field')).AddressField }))
const AddressControl = observer(function AddressControl({ input, field, disabled, onChange }: ControlProps) {
  return (
    <AddressField
      {...field}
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
const visitorControls = () => import('~/parts/visitors/form-controls')

/** How each kind of question is asked. Kinds that belong to an area join when it is built. */
export const fieldControls: Partial<Record<FieldType, ComponentType<ControlProps>>> = {
  TextBox: TextControl,
  Email: TextControl,
  TextArea: TextAreaControl,
  Number: NumberControl,
  Secret: SecretControl,
  PhoneNumber: PhoneControl,
  Address: AddressControl,
  Checkboxes: CheckboxesControl,
  RadioButtons: RadioControl,
  Dropdown: DropdownControl,
  Multiselect: MultiselectControl,
  ToggleButton: ToggleControl,
  Date: lazyPart(async () => ({ default: (await dateControls()).DateControl })),
  DateRange: lazyPart(async () => ({ default: (await dateControls()).DateRangeControl })),
  PresetDateRange: lazyPart(async () => ({ default: (await dateControls()).PresetDateRangeControl })),
  TimeZone: lazyPart(async () => ({ default: (await dateControls()).TimeZoneControl })),
  FileUpload: lazyPart(async () => ({ default: (await uploadControls()).FileUploadControl })),
  Photo: lazyPart(async () => ({ default: (await uploadControls()).PhotoControl })),
  UserDropdown: lazyPart(async () => ({ default: (await recordControls()).UserControl })),
  LocationDropdown: lazyPart(async () => ({ default: (await recordControls()).LocationControl })),
  ResourceService: lazyPart(async () => ({ default: (await recordControls()).ServiceControl })),
  ResourceMenu: lazyPart(async () => ({ default: (await recordControls()).OvResourceMenu })),
  DeviceTags: lazyPart(async () => ({ default: (await deviceFields()).OvDeviceTags })),
  DeviceGroup: lazyPart(async () => ({ default: (await deviceFields()).OvDeviceGroup })),
  DeviceType: lazyPart(async () => ({ default: (await deviceFields()).OvDeviceType })),
  VisitorType: lazyPart(async () => ({ default: (await visitorControls()).VisitorTypeControl })),
  VisitorStatus: lazyPart(async () => ({ default: (await visitorControls()).VisitorStatusControl })),
  VisitorRegistrationStatus: lazyPart(async () => ({ default: (await visitorControls()).RegistrationStatusControl })),
  VisitorDropdown: lazyPart(async () => ({ default: (await visitorControls()).VisitorControl })),
}

/** An empty text keeps the field's own prompt away. */
export const promptOf = ({ options, placeholder }: FormField): string => options?.placeholder ?? placeholder ?? ''
