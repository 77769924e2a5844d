import type { Visitor } from '~/data/visitors/visitor'
import { mapVisitorCustomField } from '~/data/visitors/visitor-form'
import type { VisitorQuestion } from '~/data/visitors/visitor-settings'
import type { FormField } from '~/parts/forms/form-field'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { t } from '~/platform/texts/texts'
import { asFormField } from './registration-fields'

/**
 * What visitors are asked before they come, with what is known of them. Only their names are required here: the rest can
 * wait for the reception.
 */
export function prepareOwnQuestions(visitor: Visitor, fields: readonly VisitorQuestion[]): FormField[] {
  return fields.flatMap((asked): FormField[] => {
    const { id, target, isRequired = false } = asked
    const field: FormField = { ...asFormField(asked), secondaryLabel: target && describe(isRequired) }
    if (id === 'firstName' || id === 'lastName')
      return [{ ...field, isRequired: true, model: { id, value: visitor[id] } }]
    if (id === 'photoContentUrl') {
      const value = { photoContentId: visitor.photoContentId, photoContentUrl: visitor.thumbnail }
      return [{ ...field, ...laterIfNeeded(asked), model: { id, value } }]
    }
    if (!isOwnQuestion(asked)) return []
    const answer = visitor.customFields.find((one) => one.id === id)
    if (answer) mapVisitorCustomField(field, answer)
    return [{ ...field, ...laterIfNeeded(asked) }]
  })
}

/** Their host has answered the others, or has to. */
export const isOwnQuestion = ({ id, target }: VisitorQuestion): boolean =>
  target === VisitorsEnums.Target.Visitor && id !== 'email' && id !== 'visitorType'

/** Some questions are only asked at the reception. */
const laterIfNeeded = ({ displayTarget }: VisitorQuestion) =>
  displayTarget === 'Kiosk' && {
    readOnly: true,
    secondaryLabel: t('GUESTS.REGISTRATION.COMPLETE_ONSITE', 'Complete Onsite'),
  }

const describe = (isRequired: boolean) =>
  isRequired ? t('GUESTS.REGISTRATION.REQUIRED', 'Required') : t('GUESTS.REGISTRATION.OPTIONAL', 'Optional')
