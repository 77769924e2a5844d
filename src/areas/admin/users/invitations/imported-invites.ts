import type { Invitation } from '~/data/users/invitation'
import type { CustomAttributeDefinition } from '~/data/users/user-attribute'
import type { WrittenAttribute } from '~/data/users/written-user'
import type { SheetColumn } from '~/kit/fields/spreadsheet-drop'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { createImportedRows, type ImportedField, type ImportedRow } from '~/parts/records/imported-rows'
import { t } from '~/platform/texts/texts'
import { phoneNumbers, validateEmail, validateUsernameOrEmail } from '~/platform/texts/typed-texts'
import type { SignInWays } from './sign-in-ways'

/** What a spreadsheet says of somebody beside their names. Place and role are those of all, unless somebody chose others. */
export interface ImportedDetails {
  department: string
  jobTitle: string
  customAttributes: WrittenAttribute[]
  location?: ChosenNetwork
  role?: string
}

export type Invite = ImportedRow<ImportedDetails>

/** Somebody in a file who can't be invited. */
export interface RefusedInvite {
  name: string
  reason: string
}

export type Invites = ReturnType<typeof createInvites>

export const createInvites = (ways: SignInWays) =>
  createImportedRows<ImportedDetails>(getFields(ways), () =>
    t('USERS.IMPORT.TWICE', 'Somebody else in this list has the same.'),
  )

export const getColumns = (attributes: readonly CustomAttributeDefinition[]): SheetColumn[] => [
  { key: 'email', label: t('USERS.LABELS.EMAIL', 'Email') },
  { key: 'phonenumber', label: t('USERS.LABELS.PHONE', 'Phone number') },
  { key: 'username', label: t('USERS.LABELS.USERNAME', 'Username') },
  { key: 'department', label: t('USERS.LABELS.DEPARTMENT', 'Department') },
  { key: 'jobtitle', label: t('USERS.LABELS.JOB_TITLE', 'Job title') },
  ...attributes.map(({ propertyName, displayName }) => ({ key: propertyName, label: displayName })),
]

/** Adds people from a spreadsheet, and answers those who can't be invited, with the reason. */
export async function importInvites(
  invites: Invites,
  rows: readonly Record<string, unknown>[],
  attributes: readonly CustomAttributeDefinition[],
  ways: SignInWays,
): Promise<RefusedInvite[]> {
  // Without the rules, numbers are judged by their shape.
  await phoneNumbers.load().catch(() => {})
  const refused: RefusedInvite[] = []
  const good = rows.flatMap((row) => {
    const cells = Object.fromEntries(Object.entries(row).map(([key, cell]) => [key, String(cell).trim()]))
    const { email = '', phonenumber = '', username = '', department = '', jobtitle = '' } = cells
    const values = { email, phoneNumber: readPhoneNumber(phonenumber), username }
    const reason = ways.isCustomLoginConfigured ? findFaultWithCustomLogin(values) : findFaultWithoutCustomLogin(values)
    if (reason) {
      refused.push({ name: nameOf(values) || department || jobtitle || '–', reason })
      return []
    }
    const customAttributes = attributes.flatMap(({ propertyName }) => {
      const cell = cells[propertyName]
      return cell ? [{ propertyName, values: [cell] }] : []
    })
    return [{ values, details: { department, jobTitle: jobtitle, customAttributes } }]
  })
  const twice = invites
    .add(good)
    .map((values) => ({ name: nameOf(values), reason: t('USERS.IMPORT.IS_THERE', 'They are in the list already.') }))
  return [...refused, ...twice]
}

/** As it goes to the server, without place and role. */
export const toInvitation = ({ values, details }: Invite): Invitation => ({
  email: values.email || undefined,
  phoneNumber: values.phoneNumber || undefined,
  userName: values.username || undefined,
  department: details.department || undefined,
  jobTitle: details.jobTitle || undefined,
  customAttributes: details.customAttributes,
})

type Names = Readonly<Record<string, string>>

const nameOf = ({ email, phoneNumber, username }: Names) => email || phoneNumber || username || ''

/** Workbooks keep an international number as a plain one, without its plus. */
const readPhoneNumber = (text: string) => (/^[1-9]\d{4,}$/.test(text) ? `+${text}` : text)

const isPhoneNumber = (text: string): boolean =>
  phoneNumbers.result?.isPossiblePhoneNumber(text) ?? /^\+[1-9]\d{6,14}$/.test(text.replaceAll(/[\s().-]/g, ''))

function findFaultWithoutCustomLogin({ email, username }: Names): string | undefined {
  if (!email) {
    return t('USERS.IMPORT.NO_EMAIL', 'Custom login is not configured. Please ensure that an email is provided.')
  }
  return username
    ? t('USERS.IMPORT.NO_USERNAMES', 'Custom login is not configured. Username column is not allowed.')
    : undefined
}

function findFaultWithCustomLogin({ email, phoneNumber, username }: Names): string | undefined {
  if (username && email && username !== email)
    return t('USERS.IMPORT.MISMATCH', 'Please ensure that the username is same as the email.')
  if (!username && !email)
    return t('USERS.IMPORT.USERNAME_MISSING', 'Please ensure that a username is provided when email is not provided.')
  return username && !email && !phoneNumber
    ? t('USERS.IMPORT.UNREACHABLE', 'Please ensure that an email or a phone number is provided.')
    : undefined
}

function getFields({ isCustomLoginConfigured }: SignInWays): ImportedField[] {
  const email: ImportedField = {
    key: 'email',
    label: t('USERS.LABELS.EMAIL', 'Email'),
    inputMode: 'email',
    findFault(value, values) {
      if (value && !validateEmail(value)) return t('COMMON.ERRORS.NO_EMAIL', 'That isn’t a complete email address.')
      // Whoever empties it in place meets the rule of the import.
      return value || isCustomLoginConfigured ? undefined : findFaultWithoutCustomLogin(values)
    },
    toComparable: (value) => value.toLowerCase(),
  }
  const phoneNumber: ImportedField = {
    key: 'phoneNumber',
    label: t('USERS.LABELS.PHONE', 'Phone number'),
    inputMode: 'tel',
    findFault: (value) =>
      value && !isPhoneNumber(value)
        ? t('USERS.IMPORT.BAD_PHONE', 'That isn’t a whole phone number with its country code.')
        : undefined,
    toComparable: (value) => value,
  }
  const username: ImportedField = {
    key: 'username',
    label: t('USERS.LABELS.USERNAME', 'Username'),
    findFault: (value, values) =>
      value && !validateUsernameOrEmail(value)
        ? t('USERS.IMPORT.BAD_USERNAME', 'A username has 3 to 30 letters and digits, and begins with a letter.')
        : findFaultWithCustomLogin(values),
    toComparable: (value) => value,
  }
  return isCustomLoginConfigured ? [email, phoneNumber, username] : [email, phoneNumber]
}
