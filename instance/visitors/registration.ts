/*
 * Tells how far a visitor's registration is, from the required questions of their account and the
 * photo and address its settings ask for. Given a visit, its place decides which questions count.
 */
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { accountOf } from '../core/accounts'
import type { Data } from '../core/data'
import { isAskedOf } from './questions'
import type { Visit } from './visit'
import type { Visitor } from './visitor'
import { visitorSettingsOf } from './visitor-settings'

/**
 * As a value, Partial is a status here. In the signature below it is still the TypeScript type.
 */
const { Complete, Partial, Pending } = VisitorsEnums.RegistrationStatus

/** Whether a visitor has answered all that they have to. */
export function registrationOf(
  visitor: Visitor | undefined,
  data: Data,
  { resourceId: placeId }: Partial<Visit> = {},
): string {
  // Without a visitor record nothing can be missing.
  if (!visitor) return Complete
  const { accountId, visitorType = '', customFields } = visitor
  const answered = (customFields ?? []).filter(({ value }) => isAnswer(value)).map(({ id }) => id)
  const isMissing = data.visitorFields
    .all()
    .filter((field) => field.accountId === accountId && field.isRequired)
    .filter((field) => isAskedOf(field, { visitorType, placeId }, data))
    .some(({ id }) => !answered.includes(id))
  const { isVisitorPhotoRequired, isVisitorEmailRequired } = visitorSettingsOf(accountOf(visitor, data))
  const lacksDetails = (isVisitorPhotoRequired && !visitor.picture) || (isVisitorEmailRequired && !visitor.email)
  if (!isMissing && !lacksDetails) return Complete
  // One answer is enough for Partial, even if it was to a question that isn't required.
  return answered.length > 0 ? Partial : Pending
}

const isAnswer = (value: unknown) => (Array.isArray(value) ? value.length > 0 : Boolean(value))
