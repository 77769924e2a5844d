import { isAddressComplete } from '~/kit/fields/address-field'
import { areDaysValid, type DayInstants, daysOf } from '~/kit/pickers/day-instants'
import { isRelativeTextValid } from '~/kit/pickers/relative-range'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { isEmptyOrWhiteSpaces } from '~/platform/emptiness'
import { filesize } from '~/platform/texts/phrases'
import {
  addPlusCharacterToPhoneNumber,
  fitsPattern,
  isValidRegex,
  validateEmail,
  validatePhoneNumber,
} from '~/platform/texts/typed-texts'
import { t } from '~/platform/texts/texts'
import { type FormField, listIn, otherChoice, partsIn, pickedRecordIn, textIn } from './form-field'

/** What is wrong with a field's answer, in a sentence that helps; nothing when it may stay. */
export function findFault(field: FormField): string | undefined {
  if (field.isHidden || !canBeAsked(field)) return undefined
  if (field.model?.isUploading) return t('FORMS.ERRORS.UPLOADING', 'Wait a moment, this is still being sent.')
  if (!isAnswered(field)) {
    return field.isRequired ? t('FORMS.ERRORS.MISSING', 'This needs an answer.') : findHalfAnswer(field)
  }
  return field.type && faults[field.type]?.(field)
}

/** Nobody can answer what the form has no control for, also where it must be answered. */
const canBeAsked = ({ type }: FormField) => type !== undefined && asked.has(type) && !withoutControl.has(type)

const asked = new Set<string>([...Object.keys(ConsoleEnums.InputType), 'Date', 'FileUpload', 'Secret'])
const withoutControl = new Set<string>(['ResourceCheckpoint', 'ResourceDropdown', 'ResourceTypeDropdown'])

/** No, zero and an empty list are no answers either: whoever must agree hasn't. */
function isAnswered({ type, model, options }: FormField): boolean {
  const value = model?.value
  if (type === 'Secret' && options?.isSaved) return true
  const isOther = value === otherChoice || listIn(value).includes(otherChoice)
  if (type === 'RadioButtons' || type === 'Checkboxes') {
    if (isOther && model?.customValue !== undefined) return !isEmptyOrWhiteSpaces(model.customValue)
  }
  if (type === 'Address') return isAddressComplete(partsIn(value))
  if (type === 'Photo') return Object.entries(partsIn(value)).some(([name, id]) => photoFields.has(name) && Boolean(id))
  if (type === 'DateRange' || type === 'PresetDateRange') {
    const { pattern, startDate, endDate } = partsIn<DayInstants & { pattern?: string }>(value)
    return Boolean(pattern || (startDate && endDate))
  }
  if (type && answersWithRecord.has(type)) {
    // What people typed instead has no record.
    return pickedRecordIn(value) !== null || !isEmptyOrWhiteSpaces(partsIn<{ value: unknown }>(value).value)
  }
  return Boolean(value) && !isEmptyOrWhiteSpaces(value)
}

const photoFields = new Set(['photoContentId', 'photoContentUrl'])
const answersWithRecord = new Set<string>(['UserDropdown', 'VisitorDropdown', 'LocationDropdown'])

/** Optional questions may stay open, but not half answered. */
function findHalfAnswer({ type, model }: FormField): string | undefined {
  const parts = Object.values(partsIn(model?.value)).filter(Boolean)
  if (parts.length === 0) return undefined
  if (type === 'Address') return t('FORMS.ERRORS.ADDRESS', 'Fill in the whole address, or none of it.')
  if (type === 'DateRange' || type === 'PresetDateRange') return t('FORMS.ERRORS.DAYS', 'Choose both days.')
  return undefined
}

const faults: Partial<Record<NonNullable<FormField['type']>, (field: FormField) => string | undefined>> = {
  TextBox: findPatternFault,
  TextArea: findPatternFault,
  Email: (field) =>
    validateEmail(textIn(field.model?.value).trim())
      ? findPatternFault(field)
      : t('FORMS.ERRORS.EMAIL', 'Type a complete address, such as name@example.com.'),
  PhoneNumber: ({ model }) =>
    validatePhoneNumber(String(addPlusCharacterToPhoneNumber(textIn(model?.value))))
      ? undefined
      : t('FORMS.ERRORS.PHONE', 'This number doesn’t exist. Check its country and its length.'),
  DateRange: findDaysFault,
  PresetDateRange(field) {
    const { pattern } = partsIn<{ pattern?: string }>(field.model?.value)
    if (!pattern) return findDaysFault(field)
    return isRelativeTextValid(pattern) ? undefined : endsTooEarly()
  },
  FileUpload: findUploadFault,
}

function findPatternFault({ options, model }: FormField): string | undefined {
  const { regex } = options ?? {}
  if (!regex || !isValidRegex(regex) || fitsPattern(textIn(model?.value), regex)) return undefined
  return t('FORMS.ERRORS.PATTERN', 'This doesn’t have the form that is asked for.')
}

function findDaysFault({ model }: FormField): string | undefined {
  return areDaysValid(daysOf(partsIn(model?.value))) ? undefined : endsTooEarly()
}
const endsTooEarly = () => t('FORMS.ERRORS.ENDS_TOO_EARLY', 'The end is before the start.')

function findUploadFault({ validationOptions = {}, model }: FormField): string | undefined {
  const { maxfiles, maxFileSize } = validationOptions
  const files = listIn(model?.value)
  if (maxfiles && files.length > maxfiles) {
    return t('FORMS.ERRORS.TOO_MANY_FILES', 'No more than {{number}} fit. Remove some.', { number: maxfiles })
  }
  const isTooLarge = (file: unknown) => Number(partsIn<{ size: unknown }>(file).size) > (maxFileSize ?? Infinity)
  return maxFileSize && files.some(isTooLarge)
    ? t('FORMS.ERRORS.FILE_TOO_LARGE', 'Files can be up to {{size}}.', { size: filesize(maxFileSize) })
    : undefined
}
