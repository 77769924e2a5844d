import type { CardSchemaInput } from '~/data/cards/card'
import type { FieldTexts } from '~/kit/fields/field-frame'

/** What the form of a card hands to each of its fields. Values come from templates and pages, so nobody knows their shape. */
export interface CardInputProps extends FieldTexts {
  schema: CardSchemaInput
  inputValue: unknown
  /** How a text looks. */
  inputStyle: unknown
  /** What to ask an AI for that draws a picture for this field. */
  imagePrompt: string
  /** Names of the fonts that texts can have. */
  customFonts: readonly string[]
  onChange(value: unknown): void
  onStyleChange(style: unknown): void
  /** A field that waits for something keeps the card from being saved. */
  onProcessing(isProcessing: boolean): void
}

export const asText = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : ''
