import { Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import type { CardInputProps } from './card-input'
import { textsOf } from './card-texts'

/** One of the choices that the template offers. Between yes and no, people switch. */
export function ClmDropdown({ schema, inputValue, onChange, ...field }: CardInputProps) {
  const { items = [], placeholder } = schema
  if (items.length === 2 && items.every(({ value }) => typeof value === 'boolean')) {
    return <Switch label={field.label} checked={inputValue === true} onChange={onChange} />
  }
  return (
    <Select
      {...textsOf(field)}
      placeholder={placeholder}
      options={items.map(({ value, label }) => ({ value: String(value), label }))}
      value={items.some(({ value }) => value === inputValue) ? String(inputValue) : null}
      // Numbers stay numbers.
      onChange={(chosen) => onChange(items.find(({ value }) => String(value) === chosen)?.value)}
    />
  )
}
