import { Input, type InputProps } from '~/kit/fields/input'
import { inNameOrder } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'

type Part = 'firstName' | 'lastName'

interface Props {
  names: { [part in Part]?: string | null }
  errors?: { [part in Part]?: InputProps['error'] }
  /** Those that are known, and can't be changed here. */
  locked?: { [part in Part]?: boolean }
  isRequired?: boolean
  onChange(changes: { [part in Part]?: string }): void
}

/** Both parts of a name, in the order in which people of the language fill them in. */
export function NameFields({ names, errors = {}, locked = {}, isRequired, onChange }: Props) {
  const draw = (part: Part, label: string) => (
    <div key={part} data-field={part}>
      <Input
        label={label}
        labelRequired={isRequired}
        value={names[part] ?? ''}
        disabled={locked[part]}
        error={errors[part]}
        onChange={({ target }) => onChange({ [part]: target.value })}
      />
    </div>
  )
  return inNameOrder(
    draw('firstName', t('COMMON.LABELS.FIRST_NAME', 'First name')),
    draw('lastName', t('COMMON.LABELS.LAST_NAME', 'Last name')),
  )
}
