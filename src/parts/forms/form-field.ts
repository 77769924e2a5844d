import type { ConsoleEnums } from '~/platform/enums/console-enums'

export type FieldType = keyof typeof ConsoleEnums.InputType | 'Date' | 'FileUpload' | 'Secret'

/** A question of a form, with its answer. Hosts may keep more in it. */
export interface FormField {
  /** The answer is reported under it. */
  id: string
  type?: FieldType
  displayName?: string
  /** Stands beside the label. */
  secondaryLabel?: string
  description?: string
  icon?: string
  placeholder?: string
  isRequired?: boolean
  isSystemField?: boolean
  target?: string
  order?: number
  /** Neither drawn nor checked; its answer is reported all the same. */
  isHidden?: boolean
  readOnly?: boolean
  /** Whoever uses the form later can't change the answer. */
  locked?: boolean
  options?: FieldOptions | null
  model?: FieldAnswer | null
  /** What the field's control is told, worked out by the form. */
  inputOptions?: UploadFieldOptions | PickerOptions | { allowCustomValue: true }
  validationOptions?: UploadLimits
  /** What is wrong with the answer. */
  errorMsg?: string
  /** Somebody tried to lock the field although it lacks its answer. */
  showLockError?: boolean
}

export interface FieldAnswer {
  id: string
  /** Its shape depends on the field's type. */
  value?: unknown
  /** The text of an answer in people's own words; `value` is or holds "other" then. */
  customValue?: string
  /** Files are still on their way: the answer isn't whole. */
  isUploading?: boolean
}

export interface FieldChoice {
  value: string | number
  /** The value unless given. */
  label?: string
}

export interface FieldOptions {
  placeholder?: string | null
  /** The choices of a dropdown, of radio buttons or check boxes. */
  items?: FieldChoice[] | null
  allowCustomValue?: boolean | null
  allowEmptyValue?: boolean | null
  includeUninvited?: boolean
  maxDisplay?: number
  maxFiles?: number
  /** In bytes. */
  maxFileSize?: number
  supportedFileTypes?: string[]
  /** A pattern that text answers have to fit. */
  regex?: string | null
  /** The presets that a date range offers. */
  customSourceValues?: { value: string }[]
  selectedTextFormat?: string
  /** The server has a secret already, and never shows it. Without an answer it stays. */
  isSaved?: boolean
}

export interface PickerOptions {
  allowEmptyValue: boolean
  allowCustomValues: boolean
  disabled: boolean
  includeUninvited?: boolean
}

export interface UploadLimits {
  maxfiles?: number
  maxFileSize?: number
}

export interface UploadFieldOptions extends UploadLimits {
  allowLibraryBrowse: boolean
  uploadToWorkspace: boolean
  dropText: string
  browseText: string
  acceptedFileTypes?: string[]
}

/** The value that stands for `customValue` among the choices. */
export const otherChoice = 'other'

export const textIn = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : ''

export const listIn = (value: unknown): unknown[] => (Array.isArray(value) ? value : [])

/** The answer of pickers. */
export function pickedRecordIn(value: unknown): { id: string; name?: string } | null {
  if (typeof value !== 'object' || value === null || !('id' in value) || !value.id) return null
  return { ...value, id: String(value.id), name: 'name' in value ? textIn(value.name) : undefined }
}

/** Anything else that is kept as a record: addresses and spans of time. */
export const partsIn = <Parts extends object>(value: unknown): Partial<Parts> =>
  typeof value === 'object' && value !== null ? value : {}
