import type { Visitor } from '~/data/visitors/visitor'
import { mapVisitorCustomField } from '~/data/visitors/visitor-form'
import type { VisitorQuestion } from '~/data/visitors/visitor-settings'
import type { FieldType, FormField } from '~/parts/forms/form-field'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { featureService } from '~/platform/features/feature-service'
import { putInNameOrder } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'

/**
 * The questions about a visitor, with what is known of them, for those who look after visitors. They needn't have the
 * answers that the visitor owes, and nobody can change what the visitor goes by: their address.
 */
export function prepareRegistration(visitor: Visitor, fields: readonly VisitorQuestion[]): FormField[] {
  return putInNameOrder(fields).map((asked) => {
    const prepared = { ...asFormField(asked), secondaryLabel: describeTarget(asked), readOnly: visitor.isObfuscated }
    if (asked.id === 'email') return { ...prepared, ...prepareEmail(visitor, asked) }
    if (isName(asked.id)) return withAnswer({ ...prepared, isRequired: true }, visitor[asked.id])
    if (asked.id === 'photoContentUrl') {
      return withAnswer(prepared, { photoContentId: visitor.photoContentId, photoContentUrl: visitor.thumbnail })
    }
    const answer = visitor.customFields.find(({ id }) => id === asked.id)
    if (answer) mapVisitorCustomField(prepared, answer)
    return prepared
  })
}

/** A question as forms ask it, without an answer. Who has to answer depends on who fills the form in. */
export function asFormField(asked: VisitorQuestion): FormField {
  const { isRequired: _, icon: __, description, type, ...field } = asked
  return { ...field, description: description ?? undefined, type: isFieldType(type) ? type : undefined }
}

const withAnswer = (field: FormField, value: unknown): FormField => ({ ...field, model: { id: field.id, value } })

/** Some visitors have only an address that was made up for them. It isn't shown, and their own can be filled in. */
function prepareEmail(
  { email, visitorRegistrationStatus, isObfuscated }: Visitor,
  { id, isRequired }: VisitorQuestion,
) {
  const canBeWithout = featureService.isFeatureSupported(PlatformEnums.Features.GuestRegistrationWithoutEmail)
  const isTheirs =
    !canBeWithout || visitorRegistrationStatus === VisitorsEnums.VisitorRegistrationStatus.RegisteredEmail
  const address = isTheirs ? email : undefined
  return {
    isRequired: !canBeWithout || isRequired,
    readOnly: Boolean(address || isObfuscated),
    model: { id, value: address },
  }
}

const names = ['firstName', 'lastName', 'visitorType'] as const
const isName = (id: string): id is (typeof names)[number] => names.some((name) => name === id)

const isFieldType = (type = ''): type is FieldType => type in ConsoleEnums.InputType || type === 'FileUpload'

/** Who is asked, and whether they have to answer. */
function describeTarget({ target, isRequired }: VisitorQuestion): string | undefined {
  if (target === VisitorsEnums.Target.Host) {
    return isRequired
      ? t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_FIELD_HOST_REQUIRED', 'Host, required')
      : t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_FIELD_HOST_OPTIONAL', 'Host, optional')
  }
  if (target !== VisitorsEnums.Target.Visitor) return undefined
  return isRequired
    ? t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_FIELD_VISITOR_REQUIRED', 'Visitor, required')
    : t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_FIELD_VISITOR_OPTIONAL', 'Visitor, optional')
}
