import { DurationField } from '~/kit/fields/duration-field'
import type { CardInputProps } from './card-input'
import { textsOf } from './card-texts'

/** Seconds. */
export function CardDuration({ inputValue, onChange, ...field }: CardInputProps) {
  const seconds = Number.parseFloat(String(inputValue))
  return (
    <DurationField
      {...textsOf(field)}
      value={Number.isNaN(seconds) ? null : seconds}
      onChange={(length) => onChange(length ?? 0)}
    />
  )
}
