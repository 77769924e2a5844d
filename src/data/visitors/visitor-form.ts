import { escapeHtml } from '~/platform/texts/markup'
import { isDeepEqual } from '~/platform/equality'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import type { CustomAnswer, VisitorChange } from './visitor'

/** A question with its answer, as forms hold it. */
interface AnsweredField {
  id: string
  type?: string
  isRequired?: boolean
  isSystemField?: boolean
  options?: { items?: readonly { value: string | number }[] | null } | null
  model?: { id: string; value?: unknown; customValue?: string } | null
}

type Answer = Pick<CustomAnswer, 'id' | 'value'>

interface PostalAddress {
  addressLine1?: string
  addressLine2?: string
  city?: string
  state?: string
  zipcode?: string
  country?: string
}

/** Puts a stored answer into its question. What fits none of the choices was typed. */
export function mapVisitorCustomField(field: AnsweredField, { value }: Answer): void {
  const { id, type } = field
  const isTyped = (answer: unknown) => !isEmpty(answer) && !hasChoice(field, answer)
  if (type === RadioButtons && isTyped(value)) field.model = { id, value: 'other', customValue: String(value) }
  else if (type === Checkboxes && Array.isArray(value) && value.some(isTyped)) {
    const chosen: unknown[] = value.filter((answer) => !isTyped(answer))
    field.model = { id, value: [...chosen, 'other'], customValue: value.filter(isTyped).join(', ') }
  } else field.model = { id, value }
}

/** Adds the question's answer to those that are about to be saved. */
export function pushVisitorCustomField(field: AnsweredField, answers: Answer[]): void {
  answers.push({ id: field.id, value: readAnswer(field) })
}

/**
 * What somebody has changed in a form about a visitor, for the server. What they left alone isn't sent: the visitor may
 * have filled it in meanwhile. An answer that was taken back is an empty text.
 */
export function takeVisitorChanges(before: readonly AnsweredField[], after: readonly AnsweredField[]): VisitorChange {
  const change: VisitorChange = {}
  const customFields: Answer[] = []
  for (const field of after) {
    const old = before.find(({ id }) => id === field.id)
    if (field.id === 'photoContentUrl') {
      const photo = readPhoto(field)
      if (photo !== readPhoto(old)) change.photoContentUrl = photo
    } else if (!isDeepEqual(readAnswer(field), readAnswer(old))) {
      if (isSystemField(field)) change[field.id] = String(readAnswer(field))
      else pushVisitorCustomField(field, customFields)
    }
  }
  return customFields.length > 0 ? { ...change, customFields } : change
}

/** Required questions without an answer. No, zero and the empty text are none: whoever must agree hasn't. */
export function getIncompleteRequiredFields<Field extends AnsweredField>(fields: readonly Field[]): Field[] {
  return fields.filter(({ id, isRequired, model }) => {
    if (!isRequired) return false
    if (id !== 'photoContentUrl') return !model?.value
    const { photoContentId, photoContentUrl } = partsOf(model?.value)
    return !photoContentId && !photoContentUrl
  })
}

/** As markup, a line for each part. */
export function toAddressString(address: PostalAddress | null | undefined): string {
  const { addressLine1, addressLine2, city, state, zipcode, country } = address ?? {}
  return [addressLine1, addressLine2, city, [state, zipcode].filter(Boolean).join(', '), country]
    .filter((part) => part !== undefined && part !== null && part !== '')
    .map((part) => escapeHtml(String(part)))
    .join(',<br>')
}

const { Checkboxes, RadioButtons } = ConsoleEnums.InputType
const textFields = ['firstName', 'lastName', 'email', 'visitorType'] as const

const isSystemField = (field: AnsweredField): field is AnsweredField & { id: (typeof textFields)[number] } =>
  textFields.some((id) => id === field.id)

/** With the text that somebody has typed in place of "other", unless the account has a choice of that name. */
function readAnswer(field: AnsweredField | undefined): unknown {
  const { value, customValue } = field?.model ?? {}
  if (customValue === undefined) return value ?? ''
  if (field?.type === RadioButtons && value === 'other') return customValue
  if (field?.type !== Checkboxes || !Array.isArray(value)) return value ?? ''
  return value.map((answer: unknown) => (answer === 'other' ? customValue : answer)).filter((answer) => answer !== '')
}

const readPhoto = (field: AnsweredField | undefined): string =>
  String(partsOf(field?.model?.value).photoContentUrl ?? '')

const partsOf = (value: unknown): { photoContentId?: unknown; photoContentUrl?: unknown } =>
  typeof value === 'object' && value !== null ? value : {}

const hasChoice = ({ options }: AnsweredField, answer: unknown) =>
  (options?.items ?? []).some(({ value }) => String(value) === String(answer))

const isEmpty = (value: unknown) => value === undefined || value === null || value === ''
