import { observable } from 'mobx'
import type { User } from '~/data/users/user'
import { userService } from '~/data/users/user-service'
import { change, isRecord } from '~/platform/records'
import { RequestFailure } from '~/platform/requests/request-service'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

const fieldNames = [
  'firstName',
  'lastName',
  'jobTitle',
  'department',
  'homeNetworkId',
  'phoneNumber',
  'biography',
] as const
export type PersonField = (typeof fieldNames)[number]
type Texts = Record<PersonField, string>

export type PersonForm = ReturnType<typeof createPersonForm>

/** Somebody's details while they are edited. The record that they were read from stays as it is. */
export function createPersonForm(person: User) {
  const form = observable({
    saved: textsOf(person),
    draft: textsOf(person),
    isSaving: false,
    /** What the server found wrong, until that field is changed. */
    refused: {} as Partial<Texts>,

    get changed(): PersonField[] {
      return fieldNames.filter((name) => this.draft[name].trim() !== this.saved[name])
    },
    get errors(): Partial<Texts> {
      return { ...findFaults(this.draft), ...this.refused }
    },

    change(name: PersonField, text: string): void {
      form.draft[name] = text
      delete form.refused[name]
    },
    undo(): void {
      form.draft = { ...form.saved }
      form.refused = {}
    },

    async save(): Promise<void> {
      const changes = Object.fromEntries(form.changed.map((name) => [name, form.draft[name].trim()]))
      form.isSaving = true
      try {
        await userService.patchUser({ id: person.id, ...changes })
        change(form, { saved: { ...form.saved, ...changes } })
        notificationHelper.showSuccess(
          t('SAMPLES.PERSON_FORM.SAVED', 'The details of <b>{{name}}</b> are saved.', {
            name: escapeHtml(`${form.saved.firstName} ${form.saved.lastName}`),
          }),
        )
      } catch (failure) {
        explain(failure)
      }
      change(form, { isSaving: false })
    },
  })

  function explain(failure: unknown): void {
    const { status, data } = failure instanceof RequestFailure ? failure.error : {}
    const refused = readErrors(data?.errors)
    if (Object.keys(refused).length > 0) change(form, { refused })
    else notificationHelper.showError(status === 403 ? refusalText(escapeHtml(person.name)) : undefined)
  }
  return form
}

/** For people who lack the right to change somebody. */
export const refusalText = (name: string): string =>
  t('SAMPLES.PERSON_FORM.REFUSED', 'Only administrators can change the details of {{name}}.', { name })

const textsOf = (person: User): Texts =>
  Object.fromEntries(fieldNames.map((name) => [name, (person[name] ?? '').trim()])) as Texts

function findFaults({ firstName, lastName, phoneNumber }: Texts): Partial<Texts> {
  return {
    ...(!firstName.trim() && { firstName: t('SAMPLES.PERSON_FORM.NO_FIRST_NAME', 'Type a first name.') }),
    ...(!lastName.trim() && { lastName: t('SAMPLES.PERSON_FORM.NO_LAST_NAME', 'Type a last name.') }),
    ...(!/^(\+?[\d\s()./-]{3,})?$/.test(phoneNumber.trim()) && {
      phoneNumber: t('SAMPLES.PERSON_FORM.NO_PHONE', 'Use digits only, with a + before the country’s number.'),
    }),
  }
}

const readErrors = (errors: unknown): Partial<Texts> =>
  Object.fromEntries(
    fieldNames.flatMap((name) => {
      const error = isRecord(errors) ? errors[name] : undefined
      return typeof error === 'string' ? [[name, error]] : []
    }),
  )
