import type { Application, ApplicationInput, PassportCategory } from '~/data/passports/passport'
import { passportService } from '~/data/passports/passport-service'
import type { FormField } from '~/parts/forms/form-field'

interface Offer {
  /** Empty for all. */
  categories?: readonly string[]
  application?: unknown
  supportedTypes?: readonly string[]
}

export interface ApplicationChoice {
  applications: Application[]
  /** Those that an offered application belongs to. */
  categories: PassportCategory[]
}

/** Where people can sign in, of what the opener has a use for. */
export async function readApplicationChoice({
  categories: allowed = [],
  application,
  supportedTypes = [],
}: Offer): Promise<ApplicationChoice> {
  const [{ items }, categories] = await Promise.all([
    passportService.getApplications(true),
    passportService.getCategories(),
  ])
  const isNamed = typeof application === 'string' && application !== ''
  const offered = items.filter(
    ({ name, category }) =>
      (supportedTypes.length === 0 || supportedTypes.includes(name)) &&
      (isNamed ? name === application.toLowerCase() : allowed.length === 0 || allowed.includes(category)),
  )
  return {
    applications: isNamed ? offered.slice(0, 1) : offered,
    categories: categories.filter(({ value }) => offered.some(({ category }) => category === value)),
  }
}

/**
 * What an application asks, as fields of a form. `answers` are those that are stored: where there are some, the secrets are
 * stored too, and never come back.
 */
export const toFormFields = (
  inputs: readonly ApplicationInput[],
  answers: Readonly<Record<string, unknown>> = {},
): FormField[] =>
  inputs.map(({ name, label = name, description, type, isRequired, options }) => ({
    id: name,
    displayName: label,
    description,
    type: type ?? (options?.items ? 'Dropdown' : 'TextBox'),
    isRequired,
    options: { ...options, isSaved: type === 'Secret' && inputs.some((input) => answers[input.name] !== undefined) },
    model: { id: name, value: answers[name] ?? null },
  }))

/** The answer of whoever only reads there. Nothing where something else is asked, too. */
export function answerWithReading({ schema }: Application): Record<string, unknown> | undefined {
  const [question, ...others] = schema?.inputs ?? []
  const reading = question?.options?.items?.find(({ value }) => /^read(-?only)?$/i.test(value))
  return question && reading && others.length === 0 ? { [question.name]: reading.value } : undefined
}

/** The answers by the names of their questions. What nobody has answered is left out. */
export const readAnswers = (fields: readonly FormField[]): Record<string, unknown> =>
  Object.fromEntries(
    fields.flatMap(({ id, model }) => (model?.value === null || model?.value === '' ? [] : [[id, model?.value]])),
  )
