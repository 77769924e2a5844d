import { mapVisitorCustomField } from '~/data/visitors/visitor-form'
import type { VisitorQuestion } from '~/data/visitors/visitor-settings'
import { findFault } from '~/parts/forms/check-field'
import type { FormField } from '~/parts/forms/form-field'
import { asFormField } from '~/parts/visitors/registration-fields'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import type { KioskSession } from './kiosk-session'

const { Host, Visitor } = VisitorsEnums.Target

export interface Questionnaire {
  /** What the tablet asks, with what it may show of the answers. */
  questions: FormField[]
  /** Who still has to answer something that can't be answered here. */
  owedElsewhere?: 'host' | 'portal'
}

/** Sorts the questions of a place and a type of visitor by where and by whom they are answered. */
export function prepareQuestions(
  fields: readonly VisitorQuestion[],
  { visitor, verification, newEvent }: KioskSession,
): Questionnaire {
  const isKnown = visitor?.id !== undefined
  // Anybody can type somebody else's address.
  const isPrivate = isKnown && Boolean(verification?.email)
  let owedElsewhere: Questionnaire['owedElsewhere']

  const questions = fields.flatMap((asked): FormField[] => {
    const { id, target, displayTarget, isSystemField = false } = asked
    const field = asFormField(asked)
    const answered = (value: unknown): FormField => ({ ...field, model: { id, value } })
    if (id === 'firstName' || id === 'lastName') return [{ ...answered(visitor?.[id]), isRequired: true }]
    if (id === 'email') return [{ ...answered(visitor?.email), readOnly: true }]
    if (id === 'visitorType') return newEvent ? [{ ...answered(newEvent.visitorType), readOnly: true }] : []
    if (id === 'photoContentUrl') {
      const { photoContentId, thumbnail } = isKnown ? visitor : {}
      const photo = { ...answered({ photoContentId, photoContentUrl: thumbnail }), isRequired: asked.isRequired }
      return isPrivate ? askAnew(photo) : [photo]
    }

    const answer = visitor?.customFields.find((one) => one.id === id)
    if (answer) mapVisitorCustomField(field, answer)
    const isOwed = asked.isRequired === true && isOpen({ ...field, isRequired: true })
    if (target === Host && !isSystemField) {
      if (isOwed) owedElsewhere = 'host'
      return []
    }
    if (displayTarget === 'Portal') {
      if (isOwed) owedElsewhere ??= 'portal'
      return isPrivate ? [] : [{ ...field, readOnly: true, secondaryLabel: 'Complete On Visitor Portal' }]
    }
    const question = { ...field, isRequired: asked.isRequired && target === Visitor }
    return isPrivate ? askAnew(question) : [question]
  })
  return { questions, owedElsewhere }
}

/** Only what has to be answered, and without what is there of an answer, such as half of their address. */
const askAnew = (field: FormField): FormField[] =>
  field.isRequired && isOpen(field) ? [{ ...field, model: undefined }] : []

/** Whether the form would ask for another answer. Whoever wants to know if somebody is through asks this too. */
export const isOpen = (field: FormField): boolean => !field.readOnly && findFault(field) !== undefined
