/*
 * Turns the fields that a host hands over into those the form works on. `prepareFields` copies
 * each one, fills in a missing model, and looks up its type in `preparations`, whose entry writes
 * settings into `options`, `inputOptions` or `validationOptions`. A type without an entry gets
 * none. `preparePicker` also runs by itself when a lock is toggled, since its `disabled` follows
 * `readOnly`.
 */
import type { SentFile } from '~/parts/uploads/workspace-upload'
import { deepCopy } from '~/platform/records'
import { getFileName } from '~/platform/router/query-values'
import { t } from '~/platform/texts/texts'
import { type FormField, listIn } from './form-field'

/** Copies a host's fields and works out what each control needs. */
export function prepareFields(fields: readonly FormField[], isReadOnly: boolean): FormField[] {
  return fields.map((given) => {
    const field = deepCopy(given)
    // This comes before the preparations, as `preparePicker` derives `disabled` from it.
    if (isReadOnly) field.readOnly = true
    field.model ??= { id: field.id, value: null }
    // An upload ends when people leave its form.
    delete field.model.isUploading
    if (field.type) preparations[field.type]?.(field)
    return field
  })
}

/** People pickers take on a change of their settings only as a whole. */
export function preparePicker(field: FormField): void {
  const { allowEmptyValue, allowCustomValue, includeUninvited } = field.options ?? {}
  // Null counts as not set: `allowEmptyValue: null` gives true, while false stays false.
  field.inputOptions = {
    allowEmptyValue: allowEmptyValue ?? true,
    allowCustomValues: allowCustomValue ?? false,
    disabled: field.readOnly ?? false,
    includeUninvited,
  }
}

export const isPeoplePicker = ({ type }: FormField) => type === 'UserDropdown' || type === 'VisitorDropdown'

const preparations: Partial<Record<NonNullable<FormField['type']>, (field: FormField) => void>> = {
  Checkboxes: allowOwnAnswer,
  RadioButtons: allowOwnAnswer,
  UserDropdown: preparePicker,
  VisitorDropdown: preparePicker,
  FileUpload: prepareUpload,
  Multiselect(field) {
    field.options ??= {}
    // Without `maxDisplay` this reads `count > 3`, and 5 makes it `count > 5`.
    field.options.selectedTextFormat = `count > ${field.options.maxDisplay ?? 3}`
  },
  Photo({ model }) {
    if (model) model.value ??= { photoContentUrl: null }
  },
}

function allowOwnAnswer(field: FormField): void {
  if (field.options?.allowCustomValue) field.inputOptions = { allowCustomValue: true }
}

function prepareUpload(field: FormField): void {
  const { maxFiles: maxfiles, maxFileSize, supportedFileTypes = [] } = field.options ?? {}
  const isSingle = maxfiles === 1
  // The same limits go here for the check of the answer and into `inputOptions` for the control.
  field.validationOptions = { maxfiles, maxFileSize }
  field.inputOptions = {
    allowLibraryBrowse: false,
    uploadToWorkspace: true,
    maxfiles,
    maxFileSize,
    dropText: isSingle
      ? t('FORMS.UPLOAD.DROP_FILE', 'Drop file here')
      : t('FORMS.UPLOAD.DROP_FILES', 'Drop files here'),
    browseText: isSingle
      ? t('FORMS.UPLOAD.SELECT_FILE', 'or select file')
      : t('FORMS.UPLOAD.SELECT_FILES', 'or select files'),
    ...(supportedFileTypes.length > 0 && { acceptedFileTypes: supportedFileTypes }),
  }
  // Hosts keep only the paths of files.
  if (field.model) field.model.value = listIn(field.model.value).map((file) => (isText(file) ? fileAt(file) : file))
}

const isText = (value: unknown) => typeof value === 'string'
/**
 * Gives a stored path the shape of an uploaded file. It has no `size`, so its row shows none.
 */
const fileAt = (path: string): SentFile => ({ path, name: getFileName(path) })
