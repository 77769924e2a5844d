import { observer } from 'mobx-react-lite'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import { FieldFrame } from '~/kit/fields/field-frame'
import { Input } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import { MultiSelect, Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { t } from '~/platform/texts/texts'
import type { ControlProps } from './field-controls'
import { type FormField, listIn, otherChoice, textIn } from './form-field'
import { other } from './form-renderer.css'

export const DropdownControl = observer(function DropdownControl({ input, field, disabled, onChange }: ControlProps) {
  return (
    <Select
      {...field}
      disabled={disabled}
      placeholder={input.options?.placeholder || undefined}
      options={choicesOf(input)}
      value={textIn(input.model?.value) || null}
      onChange={(value) => onChange({ value: valueOf(input, value) })}
    />
  )
})

export const MultiselectControl = observer(function MultiselectControl({
  input,
  field,
  disabled,
  onChange,
}: ControlProps) {
  return (
    <MultiSelect
      {...field}
      disabled={disabled}
      placeholder={input.options?.placeholder || undefined}
      maxDisplay={input.options?.maxDisplay}
      options={choicesOf(input)}
      value={listIn(input.model?.value).map(textIn)}
      onChange={(values) => onChange({ value: values.map((value) => valueOf(input, value)) })}
    />
  )
})

export const RadioControl = observer(function RadioControl(properties: ControlProps) {
  const { input, field, disabled, onChange } = properties
  const value = textIn(input.model?.value)
  const choose = (value: string) =>
    onChange({ value: valueOf(input, value), customValue: isOwnAnswer(input, value) ? '' : undefined })
  return (
    <div className={other}>
      <RadioGroup
        {...field}
        disabled={disabled}
        options={choicesWithOther(input)}
        value={value || null}
        onChange={choose}
      />
      {isOwnAnswer(input, value) && <OwnAnswer {...properties} />}
    </div>
  )
})

export const CheckboxesControl = observer(function CheckboxesControl(properties: ControlProps) {
  const { input, field, disabled, onChange } = properties
  const values = listIn(input.model?.value).map(textIn)
  const hasOwnAnswer = (values: string[]) => values.some((value) => isOwnAnswer(input, value))
  const choose = (values: string[]) =>
    onChange({
      value: values.map((value) => valueOf(input, value)),
      customValue: hasOwnAnswer(values) ? (input.model?.customValue ?? '') : undefined,
    })
  return (
    <div className={other}>
      <CheckboxGroup
        {...field}
        disabled={disabled}
        options={choicesWithOther(input)}
        value={values}
        onChange={choose}
      />
      {hasOwnAnswer(values) && <OwnAnswer {...properties} />}
    </div>
  )
})

export const ToggleControl = observer(function ToggleControl({ input, field, disabled, onChange }: ControlProps) {
  const isOn = input.model?.value === true
  return (
    <FieldFrame {...field} isGroup disabled={disabled}>
      {(names) => (
        <Switch
          id={names.id}
          aria-labelledby={names['aria-labelledby']}
          label={isOn ? t('COMMON.LABELS.YES', 'Yes') : t('COMMON.LABELS.NO', 'No')}
          checked={isOn}
          disabled={disabled}
          onChange={(value) => onChange({ value })}
        />
      )}
    </FieldFrame>
  )
})

const OwnAnswer = observer(function OwnAnswer({ input, field, disabled, onChange }: ControlProps) {
  return (
    <Input
      aria-label={t('FORMS.LABELS.OWN_ANSWER', 'Your own answer')}
      aria-invalid={Boolean(field.error) || undefined}
      readOnly={disabled}
      value={input.model?.customValue ?? ''}
      onChange={({ target }) => onChange({ value: input.model?.value, customValue: target.value })}
    />
  )
})

const choicesOf = ({ options }: FormField) =>
  (options?.items ?? []).map(({ value, label }) => ({ value: String(value), label: label ?? String(value) }))

function choicesWithOther(input: FormField) {
  const isAllowed = input.inputOptions && 'allowCustomValue' in input.inputOptions
  return [
    ...choicesOf(input),
    ...(isAllowed ? [{ value: otherChoice, label: t('FORMS.LABELS.OTHER', 'Something else') }] : []),
  ]
}

const isOwnAnswer = (input: FormField, value: string): boolean =>
  value === otherChoice && choicesWithOther(input).length > choicesOf(input).length

/** Controls know only texts; hosts get the choice's own value back. */
const valueOf = ({ options }: FormField, text: string) =>
  options?.items?.find(({ value }) => String(value) === text)?.value ?? text
