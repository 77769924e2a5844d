import { observer } from 'mobx-react-lite'
import type { Visitor } from '~/data/visitors/visitor'
import { type ControlProps, promptOf } from '~/parts/forms/field-controls'
import { partsIn, textIn } from '~/parts/forms/form-field'
import { VisitorRegistrationStatusDropdown, VisitorStatusDropdown, VisitorTypesDropdown } from './visitor-dropdowns'
import { VisitorField } from './visitor-field'

export const VisitorTypeControl = observer(function VisitorTypeControl(props: ControlProps) {
  return <VisitorTypesDropdown {...settingsOf(props)} />
})

export const VisitorStatusControl = observer(function VisitorStatusControl(props: ControlProps) {
  return <VisitorStatusDropdown {...settingsOf(props)} />
})

export const RegistrationStatusControl = observer(function RegistrationStatusControl(props: ControlProps) {
  return <VisitorRegistrationStatusDropdown {...settingsOf(props)} />
})

const settingsOf = ({ input, field, disabled, onChange }: ControlProps) => ({
  ...field,
  disabled,
  options: { placeholder: promptOf(input) || undefined },
  model: textIn(input.model?.value),
  onChange: (value: string) => onChange({ value }),
})

export const VisitorControl = observer(function VisitorControl({ input, field, disabled, onChange }: ControlProps) {
  const settings = input.inputOptions && 'allowEmptyValue' in input.inputOptions ? input.inputOptions : undefined
  const visitor = partsIn<Visitor & { value: string }>(input.model?.value)
  return (
    <VisitorField
      {...field}
      placeholder={promptOf(input) || undefined}
      allowEmptyValue={settings?.allowEmptyValue}
      allowCustomValues={settings?.allowCustomValues}
      includeUninvited={settings?.includeUninvited}
      disabled={disabled || settings?.disabled}
      value={visitor.id || visitor.value ? visitor : null}
      onChange={(value) => onChange({ value })}
    />
  )
})
