import type { IconShape } from '~/kit/icons/icon'

/** One of the things that `Select`, `RadioGroup` and `CheckboxGroup` offer. */
export interface FieldOption<Value extends string = string> {
  value: Value
  label: string
  /** Heads those in a `Select` that belong together. They follow each other. */
  group?: string
  /** A second line that explains the choice. */
  hint?: string
  /** Shown by `Select`. */
  icon?: IconShape
  /** As CSS writes it; that of the text unless given. */
  iconColor?: string
  disabled?: boolean
}
