import type { InputResponse } from '~/data/reservations/rules/checkpoint'
import type { FormField } from '~/parts/forms/form-field'
import { ConsoleEnums } from '~/platform/enums/console-enums'

const { TextArea, TextBox } = ConsoleEnums.InputType

/** Answers as a form. The choices that the question had aren't known any more, so all are texts. */
export const toFields = (responses: readonly InputResponse[]): FormField[] =>
  responses.map(({ type, name = '', displayName, value }, index) => ({
    id: String(index),
    type: type === TextArea ? TextArea : TextBox,
    displayName: displayName || name,
    readOnly: !isText(value),
    model: { id: String(index), value: writeAnswer(value) },
  }))

/** What isn't a text stays as it was. */
export const takeAnswers = (responses: readonly InputResponse[], fields: readonly FormField[]): InputResponse[] =>
  responses.map((response, index) => {
    const value = fields.find(({ id }) => id === String(index))?.model?.value
    return isText(response.value) && typeof value === 'string' ? { ...response, value } : response
  })

const isText = (value: unknown) => value === undefined || value === null || typeof value === 'string'

function writeAnswer(value: unknown): string {
  if (Array.isArray(value)) return value.map(writeAnswer).filter(Boolean).join(', ')
  if (typeof value === 'object' && value !== null) return 'name' in value ? writeAnswer(value.name) : ''
  return value === undefined || value === null ? '' : String(value)
}
