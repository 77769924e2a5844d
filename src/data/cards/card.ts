import type { MediaFile } from '~/data/uploads/media-file'
import { isRecord } from '~/platform/records'

/**
 * A card is a small web page whose look follows from a record, its model. The page, the model, what the page says about
 * itself and the form for the model lie together in a folder, the card's package. Templates are packages too.
 */
export interface CardModel {
  /** At most one of each name. */
  inputs: CardModelInput[]
  /** What the page has reported while it ran, as it came. */
  runtimeConfiguration?: unknown
  /** The page's own data. With `isValid` it says whether the card can be saved. */
  customData?: unknown
}

export interface CardModelInput {
  name: string
  /** The kind, such as "richtext". It says what the value is. */
  type: string
  value?: unknown
  /** How a text looks, where people choose that too. */
  style?: unknown
  /** Pages add more. */
  [detail: string]: unknown
}

/** What a package says about itself. */
export interface CardManifest {
  /** Of the template. */
  Id?: string
  Name?: string
  Version?: string
  ThemeName?: string
  /** The applications whose sign-ins the card may use. */
  Passports?: { applicationName?: string }[]
  [field: string]: unknown
}

/** The form for a card's model. */
export interface CardSchema {
  schema: CardSchemaDocument
  /** The groups of the form, in order. */
  panels: CardPanel[]
  panelLookup: ReadonlyMap<string, CardPanel>
}

export interface CardSchemaDocument {
  inputs: CardSchemaInput[]
  /** With the scale "auto" the page arranges itself for any size. */
  editor?: { preview?: { scale?: string } }
  /** Names of fonts that texts can have. */
  settings?: { fontfamily?: string[] }
}

export interface CardSchemaInput {
  name: string
  type: string
  label?: string
  placeholder?: string
  /** Of a list of choices. */
  items?: CardChoice[]
  /** The key of its panel. */
  panel?: string
  validation?: CardInputRules
  conditions?: CardCondition[]
  visible?: boolean
  /** Only who makes themes may change it. */
  locked?: boolean
  /** Settings of its kind. Their names are in small letters. */
  options?: Record<string, unknown>
}

export interface CardChoice {
  value: string | number | boolean
  label: string
}

export interface CardInputRules {
  required?: boolean
  minlength?: number
  maxlength?: number
  /** With a point before each. */
  fileextensions?: string[]
  /** Types of contents, such as "image". */
  filetypes?: string[]
}

/** When the expression holds, the actions change inputs: `inputs.price.schema.visible = false`. */
export interface CardCondition {
  condition?: string
  actions?: string[]
  /** Leaves a card as it is while it opens. */
  skipOnInit?: boolean
}

export interface CardPanel {
  type: 'panel'
  key: string
  /** The first panel, for inputs that name none, has none. */
  label?: string
  inputs: (CardSchemaInput | CardPanel)[]
  visible?: boolean
  locked?: boolean
}

/** A file that a card shows. Its `path` lies within the package, or is a whole address. */
export type CardFileItem = MediaFile

export const isCardFile = (value: unknown): value is CardFileItem => isRecord(value) && typeof value.path === 'string'

/** What an input for files has. */
export const filesIn = (value: unknown): CardFileItem[] => (Array.isArray(value) ? value.filter(isCardFile) : [])

export const isPanel = (entry: CardSchemaInput | CardPanel): entry is CardPanel => entry.type === 'panel'
