import type { VisitorFieldOptions, VisitorQuestion } from '~/data/visitors/visitor-settings'
import { visitorSettingsClient } from '~/data/visitors/visitor-settings-client'
import { byField, byItem, byTarget, findChangedFields, repeatChange } from '~/platform/changes'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { saveOnce } from '~/platform/requests/lost-answers'
import { isValidRegex } from '~/platform/texts/typed-texts'

const { Address, Checkboxes, Dropdown, PhoneNumber, RadioButtons, TextArea, TextBox, ToggleButton } =
  ConsoleEnums.InputType

/** The kinds of questions that page and tablet can both ask. */
export const questionTypes: readonly string[] = [
  TextBox,
  TextArea,
  RadioButtons,
  Checkboxes,
  Dropdown,
  ToggleButton,
  PhoneNumber,
  Address,
]

/** A question as the dialog holds it. */
export interface EditedQuestion {
  displayName: string
  description: string
  type: string
  isRequired: boolean
  target: string
  /** "Portal", "Kiosk", or empty for both. */
  displayTarget: string
  visitorTypes: string[]
  locations: NonNullable<VisitorQuestion['locations']>
  choices: { value: string }[]
  allowCustomValue: boolean
  /** Stands in the field until there is an answer. */
  placeholder: string
  /** The regular expression that answers have to fit. */
  pattern: string
}

export const hasChoices = ({ type }: EditedQuestion): boolean =>
  type === RadioButtons || type === Checkboxes || type === Dropdown
export const mayBeAnsweredFreely = ({ type }: EditedQuestion): boolean => type === RadioButtons || type === Checkboxes
export const hasPlaceholder = ({ type }: EditedQuestion): boolean => type === TextBox || type === Dropdown
export const hasPattern = ({ type }: EditedQuestion): boolean => type === TextBox

export const editQuestion = (question: Partial<VisitorQuestion> = {}): EditedQuestion => ({
  displayName: question.displayName ?? '',
  description: question.description ?? '',
  type: question.type ?? TextBox,
  isRequired: question.isRequired === true,
  target: question.target ?? VisitorsEnums.Target.Visitor,
  displayTarget: question.displayTarget ?? '',
  visitorTypes: question.visitorTypes ?? [],
  locations: question.locations ?? [],
  choices: (question.options?.items ?? []).map(({ value }) => ({ value: String(value) })),
  allowCustomValue: question.options?.allowCustomValue === true,
  placeholder: question.options?.placeholder ?? '',
  pattern: question.options?.regex ?? '',
})

export function isQuestionComplete(edited: EditedQuestion): boolean {
  const values = readChoices(edited)
  const areChoicesComplete = !hasChoices(edited) || (values.length > 0 && !hasRepeats(values))
  const canBeFitted = !hasPattern(edited) || isValidRegex(edited.pattern)
  return edited.displayName.trim() !== '' && areChoicesComplete && canBeFitted
}

/**
 * Only what has changed, with what others have changed meanwhile: choices, types and locations go out as whole lists. Of the
 * choices, those that stay keep what other clients have written to them.
 */
export async function saveQuestion(question: VisitorQuestion, edited: EditedQuestion) {
  const { visitorFields } = await visitorSettingsClient.getConfiguration()
  const stored = visitorFields.find(({ id }) => id === question.id) ?? question
  const current = editQuestion(stored)
  const joined = repeatChange(current, { before: editQuestion(question), after: edited }, joins)
  return visitorSettingsClient.patchVisitorField(
    question.id,
    findChangedFields(write(current, stored.options), write(joined, stored.options)),
  )
}

const joins = byField<EditedQuestion>({
  choices: byItem(({ value }) => value),
  visitorTypes: byTarget((type) => type),
  locations: byTarget(({ id }) => id),
})

/** It comes behind all others. Looked for there, it isn't asked twice when its answer got lost. */
export const createQuestionOnce = () =>
  saveOnce(
    (edited: EditedQuestion) => visitorSettingsClient.createVisitorField(write(edited)),
    async (edited) => {
      const configuration = await visitorSettingsClient.getConfiguration()
      const last = configuration.visitorFields.at(-1)
      const isIt = last?.displayName === edited.displayName.trim() && last.type === edited.type
      return isIt ? configuration : undefined
    },
  )

function write(edited: EditedQuestion, before?: VisitorFieldOptions | null): Partial<VisitorQuestion> {
  const { displayName, description, type, isRequired, target, displayTarget, visitorTypes, locations } = edited
  const isForVisitors = target === VisitorsEnums.Target.Visitor
  return {
    displayName: displayName.trim(),
    description: description.trim() || null,
    type,
    isRequired,
    target,
    displayTarget: (isForVisitors && displayTarget) || null,
    visitorTypes,
    locations: locations.map(({ id }) => ({ id })),
    ...((hasChoices(edited) || hasPattern(edited)) && { options: writeOptions(edited, before) }),
  }
}

function writeOptions(edited: EditedQuestion, before?: VisitorFieldOptions | null): VisitorFieldOptions {
  const items = readChoices(edited).map(
    (value) => before?.items?.find((item) => String(item.value) === value) ?? { value, label: value },
  )
  return {
    ...before,
    ...(hasChoices(edited) && { items, allowCustomValue: mayBeAnsweredFreely(edited) && edited.allowCustomValue }),
    ...(hasPlaceholder(edited) && { placeholder: edited.placeholder.trim() || null }),
    ...(hasPattern(edited) && { regex: edited.pattern || null }),
  }
}

const readChoices = ({ choices }: EditedQuestion) => choices.map(({ value }) => value.trim()).filter(Boolean)
const hasRepeats = (values: string[]) => new Set(values).size < values.length
