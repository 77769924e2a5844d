import { eaVisitorsTypesHelper } from '~/data/visitors/ea-visitors-types-helper'
import type { InviteAttendee } from '~/data/visitors/invite-attendee'
import { visitorConfiguration } from '~/data/visitors/visitor-configuration'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { joinName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { validateEmail } from '~/platform/texts/typed-texts'

/** Somebody on the list. The key stays while everything else about them changes. */
export interface Invitee extends InviteAttendee {
  key: string
  /** Of those who are in the visit already. */
  registrationCode?: string
  isWatchlistMatch?: boolean
}

/** What is wrong with somebody on the list. */
export type InviteeError =
  | 'emailInvalid'
  | 'emailRequired'
  | 'emailDuplicate'
  | 'emailOfHost'
  | 'firstNameRequired'
  | 'firstNameExceededLength'
  | 'lastNameRequired'
  | 'lastNameExceededLength'
  | 'visitorTypeInvalid'

const { NameMaxLength } = VisitorsEnums.VisitorFieldValidations
let lastKey = 0

export const asInvitee = (attendee: InviteAttendee = {}): Invitee => ({ ...attendee, key: `invitee-${++lastKey}` })

/** Some visitors have only an address that was made up for them. */
export const emailOf = ({ user, email }: Invitee): string =>
  user?.hasUnregisteredEmail ? '' : (user?.email || email || '').trim()

/** Somebody from the directory, or from the visit that changes. */
export const isKnown = ({ user, visitorId }: Invitee): boolean => Boolean(visitorId ?? user?.id)

/** A form that nobody has begun with. It counts for nothing but a seat. */
export const isBlank = ({ user, firstName, lastName }: Invitee): boolean => !user && !firstName && !lastName

export const nameOfInvitee = (invitee: Invitee): string => joinName(invitee) || emailOf(invitee)

interface Rules {
  isEmailRequired: boolean
  hostEmail: string | undefined
}

/** What is wrong with whom, by their keys. Those with whom nothing is are left out. */
export type Faults = ReadonlyMap<string, readonly InviteeError[]>

/** The one place where visitors are judged: all in one pass, for their fields, the banner and the button. */
export function judgeInvitees(invitees: readonly Invitee[], { isEmailRequired, hostEmail }: Rules): Faults {
  const seen = new Set<string>()
  const types = new Set(eaVisitorsTypesHelper.getVisitorTypes().map(({ value }) => value.toLowerCase()))
  const faults = new Map<string, readonly InviteeError[]>()
  for (const invitee of invitees) {
    if (isBlank(invitee)) continue
    const email = emailOf(invitee).toLowerCase()
    const errors: (InviteeError | false)[] = [
      !email && isEmailRequired && 'emailRequired',
      email !== '' && !validateEmail(email) && 'emailInvalid',
      seen.has(email) && 'emailDuplicate',
      email !== '' && email === hostEmail?.toLowerCase() && 'emailOfHost',
      ...judgeNames(invitee),
      !types.has(invitee.visitorType?.toLowerCase() ?? '') && 'visitorTypeInvalid',
    ]
    if (email) seen.add(email)
    const found = errors.filter((error) => error !== false)
    if (found.length > 0) faults.set(invitee.key, found)
  }
  return faults
}

const judgeNames = ({ firstName, lastName }: InviteAttendee): (InviteeError | false)[] => [
  !firstName?.trim() && 'firstNameRequired',
  (firstName?.length ?? 0) > NameMaxLength && 'firstNameExceededLength',
  !lastName?.trim() && 'lastNameRequired',
  (lastName?.length ?? 0) > NameMaxLength && 'lastNameExceededLength',
]

/** What is known of somebody can't be changed by inviting them, but what is wrong has to be put right. */
export function findLocks(invitee: Invitee) {
  const { user } = invitee
  const isHostPrivate = visitorConfiguration.isFeatureHostPrivacyEnabled()
  const isLocked = isHostPrivate ? Boolean(invitee.registrationCode) : isKnown(invitee)
  const [firstNameRequired, firstNameLong, lastNameRequired, lastNameLong] = judgeNames(user ?? {})
  return {
    disableFirstName: isLocked && !firstNameRequired && !firstNameLong,
    disableLastName: isLocked && !lastNameRequired && !lastNameLong,
    disableVisitorType: isLocked && eaVisitorsTypesHelper.isVisitorTypeValid(user?.visitorType),
  }
}

/** What people read beside somebody with whom something is wrong. */
export function describeTrouble({ key, isWatchlistMatch }: Invitee, faults: Faults): string | undefined {
  const [error] = faults.get(key) ?? []
  if (error) return describeError(error)
  return isWatchlistMatch ? t('EMPLOYEEAPP.VISITORS.LABELS.ON_WATCHLIST', 'On the watchlist') : undefined
}

export function describeError(error: InviteeError): string {
  switch (error) {
    case 'emailRequired':
      return t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_EMAIL_REQUIRED', 'An email address is needed.')
    case 'emailInvalid':
      return t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_EMAIL_INVALID', 'This isn’t an email address.')
    case 'emailDuplicate':
      return t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_EMAIL_DUPLICATE', 'Somebody above has the same address.')
    case 'emailOfHost':
      return t(
        'EMPLOYEEAPP.VISITORS.LABELS.VISITOR_FIELD_HOST_AS_VISITOR_ERROR',
        'The host can’t be a visitor too. Take their address off the list.',
      )
    case 'firstNameRequired':
      return t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_FIRST_NAME_REQUIRED', 'The first name is missing.')
    case 'lastNameRequired':
      return t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_LAST_NAME_REQUIRED', 'The last name is missing.')
    case 'firstNameExceededLength':
    case 'lastNameExceededLength':
      return t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_NAME_TOO_LONG', 'A name can have {{number}} letters.', {
        number: NameMaxLength,
      })
    case 'visitorTypeInvalid':
      return t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_TYPE_INVALID', 'Choose what they come as.')
  }
}
