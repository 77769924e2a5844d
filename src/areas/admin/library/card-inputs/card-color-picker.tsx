import { colord } from 'colord'
import { ColorField } from '~/kit/fields/color-field'
import { asText, type CardInputProps } from './card-input'
import { textsOf } from './card-texts'

/** A colour as #rrggbbaa. */
export function ClmCardColorPicker({ schema, inputValue, onChange, ...field }: CardInputProps) {
  const { allowempty = true, allowtransparency = true } = schema.options ?? {}
  const value = asText(inputValue)
  return (
    <ColorField
      {...textsOf(field)}
      hasAlpha={allowtransparency !== false}
      clearable={allowempty !== false}
      value={value}
      onChange={(color) => onChange(resetColorPickerAlpha(color, value))}
    />
  )
}

/** Who picks another colour while the present one can hardly be seen wants to see the new one. */
export function resetColorPickerAlpha(color: string, previous: string): string {
  const [next, last] = [colord(color), colord(previous)]
  const isOther = next.alpha(1).toHex() !== last.alpha(1).toHex()
  return color && isOther && next.alpha() < 0.1 && next.alpha() === last.alpha() ? next.alpha(1).toHex() : color
}
