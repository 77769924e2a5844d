import type { SourceField } from '~/data/feed-connectors/connector'
import { ComboBox } from '~/kit/fields/combo-box'
import type { FieldTexts } from '~/kit/fields/field-frame'

interface Props extends FieldTexts {
  /** What is known so far. One that isn't among them is called by its expression. */
  fields?: readonly SourceField[]
  readFields(): PromiseLike<readonly SourceField[]>
  value: string | null
  onChange(field: string | null): void
}

/** One of a source's fields, of which there may be hundreds. */
export const SourceFieldChoice = ({ fields = [], readFields, value, onChange, ...texts }: Props) => (
  <ComboBox<{ id: string; label: string }>
    {...texts}
    allowEmptyValue
    value={value ? { id: value, label: nameField(fields, value) } : null}
    retrieveItemsAsync={async (text, { start, limit }) => {
      const found = (await readFields()).filter(({ label }) => label.toLowerCase().includes(text.trim().toLowerCase()))
      const items = found.slice(start, start + limit).map((field) => ({ id: field.value, label: field.label }))
      return { items, size: found.length }
    }}
    onChange={(chosen) => onChange(chosen?.id ?? null)}
  />
)

export const nameField = (fields: readonly SourceField[] | undefined, expression: string): string =>
  fields?.find(({ value }) => value === expression)?.label ?? expression
